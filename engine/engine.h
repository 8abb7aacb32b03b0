// All of the engine, as the game sees it.
#pragma once

#include "engine/action/Actions.h"
#include "engine/base/Containers.h"
#include "engine/base/Geometry.h"
#include "engine/base/Random.h"
#include "engine/base/Ref.h"
#include "engine/input/Touch.h"
#include "engine/menu/Menu.h"
#include "engine/menu/ScrollView.h"
#include "engine/platform/Files.h"
#include "engine/platform/JavaShell.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
#include "engine/platform/Xml.h"
#include "engine/render/Program.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/ScissorBracket.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "engine/text/Label.h"
#include "engine/text/TextField.h"
#include "engine/time/MainQueue.h"
#include "engine/time/Notifications.h"

using namespace eng;
