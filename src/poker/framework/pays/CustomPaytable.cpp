#include "poker/framework/pays/CustomPaytable.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(CustomPaytable);

void CustomPaytable::Describe(engine::Fields& fields) {
    Paytable::Describe(fields);
    fields("useCustomValues", useCustomValues)("overrideType", overrideType)("customRows", customValues);
}

void CustomPaytable::SetValues() {
    Paytable::SetValues();
    if (useCustomValues) OwnRows(overrideType) = customValues;
}

}  // namespace casino::poker
