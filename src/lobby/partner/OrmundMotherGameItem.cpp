#include "lobby/partner/OrmundMotherGameItem.h"

#include "lobby/partner/OrmundMother.h"

namespace casino {

REGISTER_COMPONENT(OrmundMotherGameItem);

void OrmundMotherGameItem::LoadGame() { OrmundMother::instance->LoadGame(GetGame()); }

}  // namespace casino
