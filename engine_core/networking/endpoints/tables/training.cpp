#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/festival.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/networking/endpoints/training_card.h"
