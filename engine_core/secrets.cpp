#include "engine_core/secrets.h"

#include "platform/data/json.h"
#include "platform/device/files.h"

namespace engine_core {

const Secrets& Secrets::Get() {
    static const Secrets secrets = [] {
        const char* file = "content/secrets.json";
        return ReadJson<Secrets>(Files::ReadText(file), file);
    }();
    return secrets;
}

}  // namespace engine_core
