#pragma once

namespace sandbox {
class Server;
}

namespace app::with_tools {

// The debug menu's window moves this server's clock and lets it fail.
void ShowServer(sandbox::Server& server);

}  // namespace app::with_tools
