#pragma once

#include "framework/core/type_name.h"
#include "framework/framework.h"
#include "platform/objects/scene_object.h"

namespace framework {

// Base for a manager that has a single instance and has to be a component. The instance is found in the loaded scenes,
// or created on an object of its own. If there is a second one, its object is destroyed.
//
//     class UIManager : public SingletonComponentBase<UIManager> { ... };
//     UIManager::Instance()->...
//
// Functions that several managers share can be in a common base, which is itself a component.
template <class T, class Base = Component>
class SingletonComponentBase : public Base {
public:
    // Whether the object survives scene changes.
    bool dontDestroy = false;

    // The instance. Null while a scene or the application is being destroyed.
    static Ref<T> Instance() {
        if (!ExistsInstance()) Registered() = World::Find<T>();
        if (!ExistsInstance() && !World::IsTearingDown()) {
            Registered() = SceneObject::Create(TypeName(typeid(T)))->template Add<T>();
        }
        return Registered().Get();
    }
    // Whether there is an instance. It doesn't search for one or make one.
    static bool ExistsInstance() { return bool(Registered()); }

protected:
    // Derived classes that override it call this one first.
    void OnCreated() override {
        if (ExistsInstance() && Registered().get() != this) return Destroy(&this->Owner());
        Registered() = static_cast<T*>(this);
        if (dontDestroy) this->Owner().SurviveSceneChanges();
    }

private:
    static Link<T>& Registered() {
        static Link<T> registered;
        return registered;
    }
};

}  // namespace framework
