// Precompiled for the game's sources and their tests: what nearly every screen uses and what rarely changes.
#pragma once

#include "service/model/XCOwnedItem.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/pch.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLWorld.h"
