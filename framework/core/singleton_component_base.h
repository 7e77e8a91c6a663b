#pragma once

#include "framework/core/type_name.h"
#include "framework/framework.h"
#include "platform/objects/scene_object.h"

namespace framework {

// The one instance of a manager that has to be a component: found in the loaded scenes, else made on an object of its
// own. A second copy destroys its object.
//
//     class UIManager : public SingletonComponentBase<UIManager> { ... };
//     UIManager::Instance()->...
//
// What several managers have in common can stand in a base of theirs, itself a component.
template <class T, class Base = Component>
class SingletonComponentBase : public Base {
public:
    // Survives scene changes.
    bool dontDestroy = false;

    // None while a scene or the application is torn down.
    static Ref<T> Instance() {
        if (!ExistsInstance()) Registered() = World::Find<T>();
        if (!ExistsInstance() && !World::IsTearingDown()) {
            Registered() = SceneObject::Create(TypeName(typeid(T)))->template Add<T>();
        }
        return Registered().Get();
    }
    // Never searches or makes one.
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
