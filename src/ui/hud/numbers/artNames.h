#pragma once
#include "kernel/Type.h"

// The styles in which the digits of a floating number are drawn. The font has no pictures for PROP.
class ArtNumberTypeNew : public Object {
  CLASS(ArtNumberTypeNew, Object);
  TEXT_CONSTANT(BE_ATTACK, "zijidiaoxue");
  TEXT_CONSTANT(ATTACK, "duifangdiaoxue");
  TEXT_CONSTANT(CRITICAL, "baoji");
  TEXT_CONSTANT(SMASH, "huixin");
  TEXT_CONSTANT(SMASH_CRITICAL, "huixinbaoji");
  TEXT_CONSTANT(Pet, "chongwuzhandoushu");
  TEXT_CONSTANT(HEAL, "zijihuixue");
  TEXT_CONSTANT(PROP, "zengyipiaozi");
};

// The words before the digits. The font has no pictures for those that begin with PROP.
class ArtWordNew : public Object {
  CLASS(ArtWordNew, Object);
  TEXT_CONSTANT(SELF_BE_ATTACK, "zijidiaoxue");
  TEXT_CONSTANT(CRITICAL, "baoji");
  TEXT_CONSTANT(SMASH, "huixin");
  TEXT_CONSTANT(SMASH_CRITICAL, "huixinbaoji");
  TEXT_CONSTANT(Pet, "chongwuzhandoujiaoya");
  TEXT_CONSTANT(MISS, "gongjishangbi");
  TEXT_CONSTANT(DAMAGE_ABSORB, "gongjishanghaixishou");
  TEXT_CONSTANT(INVINCIBLE, "gongjiwudi");
  TEXT_CONSTANT(SELF_MISS, "beigongjishanbi");
  TEXT_CONSTANT(SELF_DAMAGE_ABSORB, "beigongjishanghaixishou");
  TEXT_CONSTANT(SELF_INVINCIBLE, "beigongjiwudi");
  TEXT_CONSTANT(HEAL, "zijihuixue");
  TEXT_CONSTANT(PROP, "zengyipiaozi");
  TEXT_CONSTANT(PROP_LIFE, "zengyipiaozishengming");
  TEXT_CONSTANT(PROP_ATTACK, "zengyipiaozigongji");
  TEXT_CONSTANT(PROP_POJIA, "zengyipiaozipojia");
  TEXT_CONSTANT(PROP_DEFENSE, "zengyipiaozifangyu");
  TEXT_CONSTANT(PROP_DODGE, "zengyipiaozishanbi");
};
