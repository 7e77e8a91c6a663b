/*
 * Defines what travels between a tool and the game: packets of typed bytes, calls by name with
 * their arguments as bytes, and the records for arguments and results. RECORD repeats a struct's
 * members in the order of their declaration, so a new member has to be added in both places.
 * Gestures are nested: a request holds sequences, which hold timed actions, and recordings use the
 * same sequence types as requests.
 */
#pragma once

#include "platform/math/records.h"
#include "tools/qa_agent/wire.h"

// The messages between tools and game. New members are only ever added at the end.
namespace tools::qa_agent {

// The constants of the protocol.
struct Const {
    static constexpr int32_t NetworkPort = 8818;
    static constexpr int32_t SearchPort = 8819;
    // StartSessionRequest takes this and ProtocolVersion as its defaults, so a change here reaches
    // each request that doesn't set its own.
    static constexpr const char* Version = "0.15.1";
    static constexpr int32_t ProtocolVersion = 8;
};

// The calls, by their names on the wire.
ENUM(Rpc, StartSession, EndSession, Heartbeat, GameObjectUpdate, GetInteractableGameObjects, FindGameObject,
     FindGameObjects, GetGameObjectPath, GetGameObjectActive, GetGameObjectText, GetGameObjectImageName,
     GetGameObjectCheckboxValue, GetGameObjectScreenPosition, GetGameObjectScreenRect, ReleaseGameObjectReference,
     ReleaseObjectReference, GetComponent, IsEnabledComponent, GetComponentValue, RegisterInputCommand,
     UnRegisterInputCommand, InvokeCommand, InputAction, StartInputRecording, StopInputRecording, InputRecordUpdate,
     StartScreenRecording, ScreenshotRequest, DataSendString, DataSendInt, DataSendFloat, DataSendBool, DataSendVector2,
     DataSendVector3, DataSendVector4, DataSendQuaternion, DataSendColor, DataSendByteArray)

ENUM_OF(uint8_t, PacketType, RpcRequest, RpcResponse, RpcError, RawBytes)

struct Packet {
    PacketType Type = PacketType::RpcRequest;
    Bytes Data;
    int32_t Size = 0;  // of the data and the packet's head; readers ignore it
};
RECORD(Packet, Type, Data, Size)

struct RpcData {
    std::string Name;
    // Kept as bytes, so this record has the same shape for every call; the name tells how to read
    // them.
    Bytes Args;
};
RECORD(RpcData, Name, Args)

struct StartSessionRequest {
    std::string SessionId;
    std::string SDKVersion = Const::Version;
    int32_t ProtocolVersion = Const::ProtocolVersion;
    std::string OS = "Linux";
    std::string AppId;
};
RECORD(StartSessionRequest, SessionId, SDKVersion, ProtocolVersion, OS, AppId)

struct StartSessionResult {
    bool Success = false;
    std::string Reason;
    std::string Proof;
};
RECORD(StartSessionResult, Success, Reason, Proof)

struct GameObjectUpdate {
    std::string Path;
    bool IsInteractable = false;
    List<std::string> AvailableActions;
    int32_t Frame = 0;
    std::string Label;
};
RECORD(GameObjectUpdate, Path, IsInteractable, AvailableActions, Frame, Label)

struct InteractableGameObject {
    std::string Path;
    List<std::string> ClassNames;
    // The type needs its namespace here, since the member has the same name.
    platform::Rect Rect;  // in pixels
    std::string Label;
};
RECORD(InteractableGameObject, Path, ClassNames, Rect, Label)

struct GetInteractableGameObjectsResponse {
    int32_t Frame = 0;
    // In pixels like each Rect below, so a reader can compute fractions: a width of 480 on a
    // screen of 1920 is 0.25.
    Vector2 ScreenSize;
    List<InteractableGameObject> GameObjects;
};
RECORD(GetInteractableGameObjectsResponse, Frame, ScreenSize, GameObjects)

struct FindGameObjectRequest {
    std::string Name;
    // The object to search below, by the number from an earlier answer. With 0 there is no such
    // start, and the two flags that follow have no effect.
    int32_t GameObjectInstanceId = 0;
    bool IsRegex = false;
    bool IsChildrenOnly = false;
};
RECORD(FindGameObjectRequest, Name, GameObjectInstanceId, IsRegex, IsChildrenOnly)

struct GetComponentRequest {
    int32_t GameObjectInstanceId = 0;
    std::string ComponentClass;
};
RECORD(GetComponentRequest, GameObjectInstanceId, ComponentClass)

struct GetComponentValueRequest {
    // A number that GetComponent answered. Components and scene objects get their numbers from the
    // same table, so the two kinds can't be mixed up by an equal number.
    int32_t ComponentInstanceId = 0;
    std::string PropertyName;
};
RECORD(GetComponentValueRequest, ComponentInstanceId, PropertyName)

// Input. Delays are in ticks of 100 ns. What a pointer does is one of these words.
inline constexpr const char* PointerDown = "PointerDown";
// The recorder also uses this for a touch phase that it has no other word for.
inline constexpr const char* PointerUp = "PointerUp";
inline constexpr const char* PointerMove = "PointerMove";
inline constexpr const char* PointerStationary = "PointerStationary";
inline constexpr const char* PointerCancel = "PointerCancel";

// An action at the place of the one before it.
struct PointerAction {
    std::string Action;
    // Half a second is 5,000,000. In 32 bits, a delay would overflow after about 214 seconds.
    int64_t Delay = 0;
};
RECORD(PointerAction, Action, Delay)

struct GameObjectPointerAction {
    std::string Action;
    int64_t Delay = 0;
    std::string Path;
};
RECORD(GameObjectPointerAction, Action, Delay, Path)

struct PixelPointerAction {
    std::string Action;
    int64_t Delay = 0;
    Vector2 Position;
};
RECORD(PixelPointerAction, Action, Delay, Position)

// An action at a place on the screen, in fractions of its size.
struct ScreenPointerAction {
    std::string Action;
    int64_t Delay = 0;
    Vector2 Position;
};
RECORD(ScreenPointerAction, Action, Delay, Position)

using InputPointerAction =
    std::variant<std::monostate, PointerAction, GameObjectPointerAction, PixelPointerAction, ScreenPointerAction>;

struct InputMouseActionSequence {
    int32_t Mouse = 0;
    // An action can be std::monostate, the variant's first type and thus its default, so a reader
    // must expect entries that hold nothing.
    List<InputPointerAction> Actions;
};
RECORD(InputMouseActionSequence, Mouse, Actions)

struct InputTouchActionSequence {
    int32_t FingerId = 0;
    List<InputPointerAction> Actions;
};
RECORD(InputTouchActionSequence, FingerId, Actions)

struct InputTouchRecordAction {
    // Each action names its finger, unlike in InputTouchActionSequence, so one record can mix
    // several fingers in the order of time.
    int32_t TouchId = 0;
    std::string Action;
    // The time since the action noted before it in the same gesture, whichever finger that was; 0
    // for the first one.
    int64_t Delay = 0;
    Vector2 Position;  // as fractions of the screen
};
RECORD(InputTouchRecordAction, TouchId, Action, Delay, Position)

struct InputTouchRecordSequence {
    // An entry may have no value. The recorder adds filled ones, but a reader has to check.
    List<Optional<InputTouchRecordAction>> Actions;
};
RECORD(InputTouchRecordSequence, Actions)

struct InputTextSequence {
    std::string Path;
    std::string Text;
};
RECORD(InputTextSequence, Path, Text)

using InputActionSequence = std::variant<std::monostate, InputMouseActionSequence, InputTouchActionSequence,
                                         InputTouchRecordSequence, InputTextSequence>;

struct InputActionRequest {
    List<InputActionSequence> Sequences;
};
RECORD(InputActionRequest, Sequences)

struct InputRecordUpdate {
    List<InputActionSequence> Sequences;
    // 0 in the first update of a recording, as no gesture came before it.
    int64_t Delay = 0;
};
RECORD(InputRecordUpdate, Sequences, Delay)

// Values that a game sends by name, a record for each kind.
struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;
};
// Stands above the list of kinds because KIND(Vector4, Vector4) expands to a record
// DataSendVector4Args with Key, Frame and a Value of this type.
RECORD(Vector4, x, y, z, w)

#define DATA_SEND_KINDS(KIND)    \
    KIND(String, std::string)    \
    KIND(Int, int32_t)           \
    KIND(Float, float)           \
    KIND(Bool, bool)             \
    KIND(Vector2, Vector2)       \
    KIND(Vector3, Vector3)       \
    KIND(Vector4, Vector4)       \
    KIND(Quaternion, Quaternion) \
    KIND(Color, Color)           \
    KIND(ByteArray, Bytes)
#define DATA_SEND_ARGS(Kind, Type) \
    struct DataSend##Kind##Args {  \
        std::string Key;           \
        int32_t Frame = 0;         \
        Type Value{};              \
    };                             \
    RECORD(DataSend##Kind##Args, Key, Frame, Value)
DATA_SEND_KINDS(DATA_SEND_ARGS)
#undef DATA_SEND_ARGS

}  // namespace tools::qa_agent
