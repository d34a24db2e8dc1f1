#include "lobby/Components.h"

#include "engine/core/ComponentType.h"
#include "lobby/AppConfig.h"
#include "lobby/Mother.h"
#include "lobby/MotherGameSetup.h"
#include "lobby/MotherLoadFreeGame.h"
#include "lobby/MotherMembersArea.h"
#include "lobby/SocialMotherInterface.h"
#include "lobby/UserLoginInterface.h"
#include "lobby/UserSignUpInterface.h"
#include "lobby/UserUpdateEmailInterface.h"

namespace casino {

void AddLobbyComponents(engine::ComponentTypes& types) {
    types.Add<AppConfig, MobileMother, TabletMother, MotherMembersArea, SocialMotherInterface>();
    types.Add<MotherGameSetup, MotherGameItem, MotherLoadFreeGame>();
    types.Add<UserLoginInterface, UserSignUpInterface, UserUpdateEmailInterface>();
}

}  // namespace casino
