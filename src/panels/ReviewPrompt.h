// Asks the player what they think of the app.
#pragma once

#include <functional>
#include <string>

#include "foundation/ports/Port.h"

namespace casino {

class ReviewPrompt : public Port<ReviewPrompt> {
public:
    // Whether the player has sent a review, or gone to the store for one, since the app was last updated.
    virtual bool HasPromptedForReview() const = 0;
    // Calls back when the player submits: with the number of stars, and a comment.
    virtual void Show(std::function<void(int, const std::string&)> onSubmit) = 0;
};

}  // namespace casino
