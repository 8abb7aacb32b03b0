// What the panels of a hero's talents share.
#pragma once

#include "game/model/talent/TalentRecords.h"
#include "game/model/view/XPHero.h"
#include "game/request/XActionDefault.h"
#include "game/request/talent/TalentRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "xlib/widget/XLLabelTTF.h"

inline XTalentManager* talentPanels() { return XTalentManager::sharedManager(); }

// Null for one that the player does not have.
XCPTalent* findOwnedTalent(const std::string& uid);

// --- Requests
enum class TalentChange { Fit = 1, Strengthen, TakeOut, FitAll, TakeAllOut };
XAction<XCRTalent>* createTalentChange(TalentChange change, const std::string& heroId, const std::string& talentUid = {},
                                       int hole = 0);
XAction<XCRTalentRightShow>* createDetailRequest(const std::string& heroId, const std::string& talentUid);

// --- Pictures
// By an answer's "天赋图片" and "type", and its "颜色图片", which is a number here. Null without a picture.
XLGraph* createListedTalent(const XCAsObject* talent);
XLLabelTTF* createGradeLabel(int grade);
// His head in place of the one before, and his name in his colour. Nothing happens for a hero whom the player does not have.
void showTalentHero(const std::string& heroId, Node* holder, XLLabelTTF* name);

// A tip beside the button, with each line translated by itself.
void showRules(Ref* button, const Size& size, std::initializer_list<const char*> lines);
