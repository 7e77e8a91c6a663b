/*
 * Records that say where a battle server can be reached, plus a log entry made of a type and a
 * message. The three endpoint records each repeat ipAddress, port and dnsName instead of sharing a
 * type, so a change to the endpoint has to be made in all three.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleGameliftConnection {
    std::string ipAddress;
    int64_t port = 0;
    std::string dnsName;
};
RECORD(BattleGameliftConnection, ipAddress, port, dnsName)

struct BattleGameliftPvpSaveSession {
    int64_t roomId = 0;
    std::string ipAddress;
    int64_t port = 0;
    std::string dnsName;
};
RECORD(BattleGameliftPvpSaveSession, roomId, ipAddress, port, dnsName)

struct BattleGameliftSession {
    std::string fleetId;
    std::string ipAddress;
    int64_t port = 0;
    std::string dnsName;
    std::string gameSessionId;
    std::string registerKey;  // issued by the server for this registration
};
RECORD(BattleGameliftSession, fleetId, ipAddress, port, dnsName, gameSessionId, registerKey)

struct BattleGameliftCloudLog {
    std::string logType;
    std::string message;
};
RECORD(BattleGameliftCloudLog, logType, message)

}  // namespace engine_core::networking
