// Pay guides that flash for the main hands only, where the extra hands have pays of their own.
#pragma once

#include "poker/framework/guides/SideCatController.h"

namespace casino::poker {

class MainHandGuides : public SideCatController {
public:
    void Flash(HandResultType result) override;
};

}  // namespace casino::poker
