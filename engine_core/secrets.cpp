#include "engine_core/secrets.h"

#include "platform/data/json.h"
#include "platform/device/json_files.h"

namespace engine_core {

const Secrets& Secrets::Get() {
    static const auto secrets = ReadJsonFile<Secrets>("content/secrets.json");
    return secrets;
}

}  // namespace engine_core
