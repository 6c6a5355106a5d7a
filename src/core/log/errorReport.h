#pragma once
#include <string>

#include "engine/system/web.h"

// What both error uploaders send.
namespace GameLoader::errorReport {

// Signs the reports, so that their host can tell the genuine ones: the start option device.reportKey in hexadecimal.
std::string key();
std::string head();  // the time, the platform and the device
eng::HttpFields form(const std::string& report);

}  // namespace GameLoader::errorReport
