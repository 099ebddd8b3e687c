/*
 * Keeps the selected pet's buttons in step with its state and carries out their clicks.
 * PetPage.UpdateUI calls UpdateActions, which derives texts, dimming and disabled reasons from the
 * pet, its running investigation and the equipped pet's id. Each click handler reads the selection
 * again, checks the conditions that matter to it, and then sends a request through Net or opens a
 * window. ChangePetEquip, ChangePetName and GrowPet reload the lists once such a change has
 * happened. InitializeActions has to run first, as PetPage.Initialize arranges.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_inventory;
using unit_meta;

namespace Ardo.Companions;

// The buttons for the selected pet, and the reasons why they are disabled.
public sealed partial class PetPage
{
    public Button m_btnEuip = null!, m_btnComback = null!, m_btnChangeName = null!, m_btnGesture = null!, m_btnInvestigate = null!, m_btnInfo = null!,
        m_btnViewPetLevel = null!;

    public Label m_lbEquip = null!, m_lbChangeName = null!;

    /// <summary>By how many percent the pet's level shortens an investigation.</summary>
    public Label m_lbExploreVal = null!;

    /// <summary>Asks the player to name the pet; shown while it has no name.</summary>
    public Label m_lbNameTip = null!;

    /// <summary>The buttons below the pet list, and the switch below the food list.</summary>
    public Node m_objPetActions = null!, m_objFastGrow = null!;

    public Toggle m_btnFastGrow = null!;

    const string FAST_GROW = "pet_check_fast_grow";
    const int NAME_FIRST = 54040, OTHER_TITLE = 54031, OTHER_MOOD = 54057, GOES_ALONG = 54073, BYE_TITLE = 54030, BYE = 54056, NO_NAME = 54034,
        OUT = 901021894, STAYS = 57157;
    /// <summary>
    /// ExploreProblem returns the first four and NO_MAP as its reasons and uses 0 for "no problem",
    /// so none of these ids may be 0.
    /// </summary>
    const int IS_OUT = 901020211, IS_WITH_YOU = 901020212, TOO_YOUNG = 901020213, NAMELESS = 901020214, FULL = 54075, LEVEL = 900975768;
    const int TAKE_ALONG = 81006, ALONG = 81005, GIVE_NAME = 81007, RENAME = 81008, ON_THE_WAY = 81028, BACK = 81029, FULL_GROWN = 81054, PICKS = 81062,
        DIGS = 81063, NO_TRICKS = 81065, NO_MAP = 81066, SOONER = 81064;
    /// <summary>
    /// Opacity of a button that can't do its work now but still takes clicks, so that its handler
    /// can say why.
    /// </summary>
    const float DIM = 0.45f;

    /// <summary>
    /// The position in this array is also the number that SelectGesture sends with cq_pet_gesture,
    /// so a new order changes which request goes with which preview.
    /// </summary>
    static readonly AniType_e[] s_gestures = [AniType_e.Pet_Idle_02, AniType_e.Pet_Mating, AniType_e.Pet_Idle_03];

    static NetworkManager? Net => NetworkManager.Instance;

    static Data.World Places => DataManager.Instance.Access<Data.World>();

    /// <summary>Updates the lists after the player has equipped another pet, and shows a message with the pet's name.</summary>
    public void ChangePetEquip(long lPetDbId)
    {
        m_pPetGesture.Node.Active = false;
        RefreshPetData();
        // No placeholder for a missing name is needed here, because OnEquipPet refuses pets
        // without one.
        if (ItemManager.GetElement(lPetDbId, out Item.Element pet)) ShowMessage(GOES_ALONG, Label.Escape(pet.ItemSubName));
    }

    public void ChangePetName()
    {
        RefreshPetData();
        // ItemInfo compares only ids, so the entry with the new name equals the old one, and a
        // comparison of entries can't reveal that the rows are outdated.
        m_petReuseItem.Refresh();
    }

    public void GrowPet()
    {
        m_pPetGesture.Node.Active = false;
        RefreshPetData();
        m_petReuseItem.Refresh();
    }

    /// <summary>
    /// The panel opens only if bOn is true and there is data; any other combination closes it and
    /// brings back the area below the list if a pet is selected.
    /// </summary>
    public void OnInvestigateInfo(PetInvestigateData? data, bool bOn)
    {
        m_investigateInfo.Node.Active = bOn && data is not null;
        // The area below the list and the investigation panel overlap, and the panel is transparent, so only one of them is shown.
        m_objFoot.Active = Selected.IsValid && !m_investigateInfo.Node.Active;
        if (bOn && data is not null) m_investigateInfo.Set(data.zoneMetaId, data.petDbId, data);
    }

    /// <summary>Returns how many units of a food the pet can use until its maximum level; at least 1 for food with a buff.</summary>
    internal static int UsefulCount(int nRemainExp, Item.Element food)
    {
        // Rounds up, so the last unit may be partly wasted: with 250 experience missing and 100
        // per unit, (250 + 99) / 100 gives 3, limited by the units owned. Food worth less than 1
        // is handled first, which also avoids a division by zero.
        int worth = food.Meta.Extra_value, useful = worth < 1 ? 0 : Math.Min(food.Count, (nRemainExp + worth - 1) / worth);
        // A full-grown pet needs 0 units, but food with a buff still has an effect, so one unit is
        // offered.
        return useful == 0 && IsTreat(food) ? 1 : useful;
    }

    static bool IsTreat(Item.Element food) => food.Meta is { Extra_type2: item_meta.Extra_Type_e.Buff_meta_id, Extra_value2: > 0 };

    static void ShowMessage(int nText, params object[] values) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText, values));

    /// <summary>
    /// The name is escaped because it goes into label markup; the translated placeholder is used as
    /// it is.
    /// </summary>
    static string NameOf(Item.Element pet) => pet.ItemSubName is { Length: > 0 } name ? Label.Escape(name) : LocalizeText.Translation(NO_NAME);

    static void Dim(Button button, bool can) => button.Node.Get<Widget>()!.Alpha = can ? 1 : DIM;

    void InitializeActions()
    {
        m_btnInfo.Clicked.Add(static () => PetGuidePopup.Open(PetGuidePopup.eTab.Play));
        m_investigateInfo.m_btnClose.Clicked.Add(() => OnInvestigateInfo(null, bOn: false));
        // Loading the saved choice before the handler is added, and without notification, keeps it
        // from being written straight back.
        m_btnFastGrow.Set(Preferences.GetInt(FAST_GROW, 0) == 1, notify: false);
        m_btnFastGrow.Changed.Add(() => Preferences.Set(FAST_GROW, m_btnFastGrow.Value ? 1 : 0));
    }

    void UpdateActions(Item.Element pet)
    {
        bool some = pet.IsValid;
        foreach (Button button in (Button[])[m_btnGesture, m_btnInvestigate, m_btnChangeName]) button.Active = some;
        if (!some)
        {
            // UpdateUI has already hidden the area below the list and the investigation panel in
            // this case.
            m_lbNameTip.Active = m_pPetGesture.Node.Active = false;
            m_lbExploreVal.Text = "";
            return;
        }
        PetInvestigateData? trip = PetManager.GetPetInvestigate(pet.DbId);
        bool along = pet.DbId == EquipPetDbID, named = pet.ItemSubName is { Length: > 0 };
        // Being equipped takes precedence over being away; an empty text means that there is no
        // reason to disable the button.
        m_btnEuip.DisabledReason = along ? LocalizeText.Translation(GOES_ALONG, NameOf(pet)) : trip is not null ? LocalizeText.Translation(OUT) : "";
        m_lbEquip.Text = LocalizeText.Translation(along ? ALONG : TAKE_ALONG);
        m_lbNameTip.Active = !named;
        (m_btnChangeName.normalSprite, m_btnEuip.normalSprite) = named ? ("no_small", "yes") : ("yes_small", "no");
        // Explore_time counts hundredths of a percent: 1500 becomes 15. A level outside all bands
        // gives 0, which leaves the label empty.
        int sooner = (int)Math.Round((PetManager.BandOf(pet)?.Explore_time ?? 0) * 0.01);
        m_lbExploreVal.Text = sooner > 0 ? LocalizeText.Translation(SOONER, sooner) : "";
        m_lbChangeName.Text = LocalizeText.Translation(named ? RENAME : GIVE_NAME);
        // The first match wins: investigation, then equipped, then full-grown, and only then the
        // text for the kind of pet.
        m_lbState.Text = LocalizeText.Translation(trip is not null ? trip.isComplete ? BACK : ON_THE_WAY : along ? ALONG : RemainTotalExp(pet) == 0 ? FULL_GROWN
            : pet.Meta.Item_type == item_meta.ItemType_e.PetDog ? DIGS : PICKS);
        Dim(m_btnComback, !along && trip is null && pet.Meta.Sellable);
        m_btnComback.Active = pet.Meta.Sellable;
        // Also dimmed in a zone without a map, unlike CanExplore, which ignores that reason.
        Dim(m_btnInvestigate, ExploreProblem(pet) == 0);
        // Without a table row the required level is 0, so gestures aren't held back.
        int tricksFrom = PetManager.RowOf(pet.Meta)?.Gesture_openLevel ?? 0;
        m_btnGesture.DisabledReason = pet.Level >= tricksFrom ? "" : LocalizeText.Translation(NO_TRICKS, tricksFrom);
        // GetMapInvestigateRewardList chooses between cat and dog rewards by this stored pet, so
        // it has to follow the selection.
        PetManager.Instance.SetPetInvestigateInfo(pet.DbId);
        OnInvestigateInfo(trip, bOn: trip is not null);
    }

    [Bound]
    void OnEquipPet()
    {
        Item.Element pet = Selected;
        if (!pet.IsValid || pet.DbId == EquipPetDbID) return;
        // A name is required first. If a buff from playing is active, the player must confirm the
        // change. The callback keeps the id from the click, so a later selection doesn't alter
        // which pet is equipped.
        if (string.IsNullOrEmpty(pet.ItemSubName)) ShowMessage(NAME_FIRST);
        else if (PetManager.Instance.GetPetBuffId() == 0) Net?.cq_pet_equip(pet.DbId);
        else MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(OTHER_TITLE), LocalizeText.Translation(OTHER_MOOD), () => Net?.cq_pet_equip(pet.DbId));
    }

    [Bound]
    void OnCombackPet()
    {
        Item.Element pet = Selected;
        if (!pet.IsValid) return;
        // A pet that is away or equipped can't be sent off. Otherwise, after confirmation, it is
        // sold like an item, with a count of 1.
        if (PetManager.isInvestigate(pet.DbId)) ShowMessage(OUT);
        else if (pet.DbId == EquipPetDbID) ShowMessage(STAYS);
        else
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(BYE_TITLE), LocalizeText.Translation(BYE, NameOf(pet)),
                () => Net?.cq_items_sell([new Material_Item_Info { Itemdbid = pet.DbId, ItemCount = 1 }]));
    }

    [Bound]
    void OnChangeName()
    {
        if (Selected.IsValid) UIManager.Instance?.Open<ChangePetNameUI, ChangePetNameUI.Param>(eUI_TYPE.ChangePetName, new(m_lSelectPetDbID));
    }

    [Bound]
    void OnOpenGesture()
    {
        m_pPetBox.OnCloseToyBox();
        m_pPetGesture.Node.Active = !m_pPetGesture.Node.Active;
    }

    /// <summary>Plays a gesture in the preview, and in the world if the pet is equipped.</summary>
    void SelectGesture(int nIndex)
    {
        // The cast turns a negative index into a huge number, so one comparison checks both
        // bounds.
        if ((uint)nIndex < s_gestures.Length) Node.GetAbove<PetUI>()?.m_stage.PlayOnce(s_gestures[nIndex]);
        if (m_lSelectPetDbID == EquipPetDbID) Net?.cq_pet_gesture(nIndex);
    }

    /// <summary>
    /// The total comes from the pet list, which RefreshPetData fills with dogs and cats only;
    /// PetBaby items don't count.
    /// </summary>
    [Bound]
    void OnViewTotalLevel() => UIManager.Instance?.Open<TotalBonusGradeViewerUI, TotalBonusGradeViewerUI.Param>(
        eUI_TYPE.TotalBonusGradeViewer, new(TotalBonusGradeViewerUI.E_TYPE.E_PET, m_petReuseItem.Data.Sum(pet => pet.ItemElement.Level)));

    /// <summary>Returns the id of the text that explains why a pet can't investigate; 0 if it can.</summary>
    static int ExploreProblem(Item.Element pet) =>
        PetManager.isInvestigate(pet.DbId) ? IS_OUT
        : pet.DbId == EquipPetDbID ? IS_WITH_YOU
        : pet.Level < PetManager.GetInvestigateMinLev(PetManager.RowOf(pet.Meta)) ? TOO_YOUNG
        : string.IsNullOrEmpty(pet.ItemSubName) ? NAMELESS
        : !Places.IsDisplayWorldMap(Places.ZoneMetaID) ? NO_MAP : 0;

    /// <summary>Whether the pet can investigate. Also true while the player is in a zone without a map, where he can't start an investigation.</summary>
    internal static bool CanExplore(Item.Element pet) => ExploreProblem(pet) is 0 or NO_MAP;

    [Bound]
    void OnClickInvestigate()
    {
        if (!Selected.IsValid) return;
        if (ExploreProblem(Selected) is not 0 and var reason)
        {
            ShowMessage(reason);
            return;
        }
        PetManager.Instance.SetPetInvestigateInfo(m_lSelectPetDbID);
        UIManager.Instance?.Open<WorldMapUI, WorldMapUI.InvestigateParam>(eUI_TYPE.WorldMap, new(Places.ZoneMetaID));
    }

    /// <summary>Feeds the pet at once, or opens a window to choose the amount.</summary>
    void SelectEat(long lFoodDbId)
    {
        Item.Element pet = Selected;
        if (!pet.IsValid || !ItemManager.GetElement(lFoodDbId, out Item.Element food)) return;
        // Used at once with fast growing, otherwise passed to the window with the callback that
        // receives the chosen amount.
        int count = UsefulCount(RemainTotalExp(pet), food);
        if (m_btnFastGrow.Value) UseItem(lFoodDbId, count);
        else
        {
            UIManager.Instance?.Open<ItemDetailInfoUI_Mini, ItemDetailInfoUI_Mini.Param>(
                eUI_TYPE.ItemDetail_Mini, new(lFoodDbId, count, chosen => UseItem(lFoodDbId, chosen), LocalizeText.Translation(FULL, NameOf(pet))));
        }
    }

    void UseItem(long lFoodDbId, int nCount)
    {
        // Pet and food are looked up again because the amount window may have been open for a
        // while, and either could be gone by then.
        Item.Element pet = Selected;
        if (!pet.IsValid || !ItemManager.GetElement(lFoodDbId, out Item.Element food)) return;
        // A missing player counts as level 0, so food with a level limit is refused.
        if ((DataManager.Instance.Player?[Wire.SyncVar.UNIT_LEVEL] ?? 0) < food.Meta.Use_limit_level) ShowMessage(LEVEL);
        else if (RemainTotalExp(pet) == 0 && !IsTreat(food)) ShowMessage(FULL, NameOf(pet));
        else if (nCount > 0) Net?.cq_pet_grow(pet.DbId, [new Material_Item_Info { Itemdbid = lFoodDbId, ItemCount = nCount }]);
    }
}
