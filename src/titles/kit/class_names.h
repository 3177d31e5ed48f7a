#pragma once

#include "rules/points_rules.h"
#include "titles/kit/classic/classic_game.h"
#include "titles/kit/points/points_api.h"
#include "titles/kit/slot_title_betting.h"
#include "titles/kit/slot_title_popup.h"

// The established names of title classes that are the kit's own.

using CBraskoHotGame = CClassicGame;
using CFostrelGame = CClassicGame;

using CAbrentaApi = CSlotTitleApi;
using CBraskoApi = CSlotTitleApi;
using CBraskoHotApi = CSlotTitleApi;
using CDrimoraApi = CSlotTitleApi;
using CFostrelApi = CSlotTitleApi;
using CHexaloApi = CSlotTitleApi;
using CIstradaApi = CSlotTitleApi;
using CKelvarnApi = CSlotTitleApi;
using CKesmoApi = CSlotTitleApi;
using CMirtagoApi = CSlotTitleApi;
using CNivaloApi = CSlotTitleApi;
using COrvaniApi = CSlotTitleApi;
using CPellomarApi = CSlotTitleApi;
using CPumbrixApi = CSlotTitleApi;
using CQaltimoApi = CSlotTitleApi;
using CRondeloApi = CSlotTitleApi;
using CTalvorApi = CSlotTitleApi;
using CTiskaApi = CSlotTitleApi;
using CUlmaraApi = CSlotTitleApi;
using CWendrixApi = CSlotTitleApi;
using CWexmoor5Api = CSlotTitleApi;
using CZorvelApi = CSlotTitleApi;

using CCarvelloApi = CPointsApi;
using CVosselApi = CPointsApi;

using CCarvelloResult = PointsScreen;
using CVosselResult = PointsScreen;

using CAbrentaBetting = CSlotTitleBetting;
using CBraskoBetting = CSlotTitleBetting;
using CBraskoHotBetting = CSlotTitleBetting;
using CDomarikBetting = CSlotTitleBetting;
using CFostrelBetting = CSlotTitleBetting;
using CHexaloBetting = CSlotTitleBetting;
using CHulvaneBetting = CSlotTitleBetting;
using CIstradaBetting = CSlotTitleBetting;
using CKelvarnBetting = CSlotTitleBetting;
using CKesmoBetting = CSlotTitleBetting;
using CMirtagoBetting = CSlotTitleBetting;
using CNivaloBetting = CSlotTitleBetting;
using COrvaniBetting = CSlotTitleBetting;
using CPellomarBetting = CSlotTitleBetting;
using CPumbrixBetting = CSlotTitleBetting;
using CQaltimoBetting = CSlotTitleBetting;
using CRondeloBetting = CSlotTitleBetting;
using CTalvorBetting = CSlotTitleBetting;
using CTiskaBetting = CSlotTitleBetting;
using CTobrunBetting = CSlotTitleBetting;
using CUlmaraBetting = CSlotTitleBetting;
using CVosselBetting = CSlotTitleBetting;
using CWendrixBetting = CSlotTitleBetting;
using CWexmoorFBetting = CSlotTitleBetting;
using CYelbrinBetting = CSlotTitleBetting;
using CZorvelBetting = CSlotTitleBetting;

using CAbrentaPopup = CSlotTitlePopup;
using CBraskoHotPopup = CSlotTitlePopup;
using CBraskoPopup = CSlotTitlePopup;
using CDomarikPopup = CSlotTitlePopup;
using CFostrelPopup = CSlotTitlePopup;
using CHexaloPopup = CSlotTitlePopup;
using CKesmoPopup = CSlotTitlePopup;
using CMirtagoPopup = CSlotTitlePopup;
using COrvaniPopup = CSlotTitlePopup;
using CPellomarPopup = CSlotTitlePopup;
using CRondeloPopup = CSlotTitlePopup;
using CTalvorPopup = CSlotTitlePopup;
using CTiskaPopup = CSlotTitlePopup;
using CWexmoorFPopup = CSlotTitlePopup;
