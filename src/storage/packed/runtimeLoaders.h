#pragma once
#include "assets/ShaderRuntime.h"
#include "tables/IXMLDataLoader.h"

// Finds the binary tables: as plain files, or packed and zipped where the client was released.
class XMLDataRuntimeLoader : public IXMLDataLoader {
 public:
  CLASS(XMLDataRuntimeLoader, IXMLDataLoader);
  static constexpr std::string_view DATA_PBUFS = "data/pbufs/";
  static constexpr std::string_view DEVADO_DATA_PBUFS = "data/devado2/pbufs/";
  using IXMLDataLoader::GetValue;

  Ref<MemoryStream> LoadStream(const std::string& name) override;  // none on a platform without tables
  bool IsReleaseMode() const override { return false; }
  Ref<MemoryStream> LoadFileBlock(const std::string& name, uint32_t offset, int32_t length) override;  // as stored
  Ref<Object> GetValue(const Type& type, const SizeInfo& sizeInfo, bool _isReleaseMode,
                       const Ref<MemoryStream>& _stream, const std::string& _mapName, int64_t _offset) override;
  void Print(const std::string& content) override;

 private:
  Ref<MemoryStream> LoadFromFileSystem(const std::string& name);
};

// Finds shaders in the loaded bundles.
class ShaderRuntimeLoader : public IShaderLoader {
 public:
  CLASS(ShaderRuntimeLoader, IShaderLoader);
  Ref<eng::Shader> Find(const std::string& name) override;
};
