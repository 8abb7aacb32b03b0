/*
 * Turns damaged XML into actions and lets a figure on the stage perform them. Inputs that yield no
 * action stop at read. The others are kept in actions for play, which runs them all at once on a
 * new figure.
 */
#include "tests/fuzz/kit/StageFuzz.h"
#include "xlib/action/XLActionCreator.h"
#include "xlib/sprite/XLSprite.h"

// A figure does whatever the file tells it.
struct ActionXmlFuzz : StageFuzz {
    ActionXmlFuzz() : StageFuzz(Form::Text, 4) {
        seeds = assets("action", "*.xml");
        // What no figure of the game does at present.
        seeds.push_back(R"(<actions><RepeatForever><Sequence><MoveTo pos="9,9" time="1-2"/><SetCurAction action="1"/>)"
                        R"(</Sequence></RepeatForever></actions>)");
        seeds.push_back(R"(<actions><Spawn><FadeTo time="1" opacity="50%"/><MoveTo pos="5,0" speed="2-4"/></Spawn></actions>)");
    }

    bool read(const std::string& input) override {
        actions = XLActionCreator::sharedCreator()->createActionsWithXML(input);
        return !actions->empty();
    }

    void play(const std::string&) override {
        XLSprite* figure = XLSprite::create();
        stage.getScene()->addChild(figure);
        for (Ref* action : *actions) figure->runAction(as<Action>(action));
        // A step of no time and steps far longer than an action show divisions by zero and
        // overruns.
        for (float seconds : {0.0f, 0.1f, 3.0f, 10.0f, 100.0f}) ActionRunner::get().tick(seconds);
        // Catches NaN and infinity, which would spread to whatever is computed from the position.
        promise(std::isfinite(figure->getPosition().x) && std::isfinite(figure->getPosition().y), "a figure stands somewhere");
        figure->removeFromParent();
    }

    RefPtr<Array> actions;
};
FUZZ_TARGET(ActionXmlFuzz)
