/*
 * Keeps one selected id, m_nChosen, and derives the page from it and from the player's Equip and
 * Inventory data. Refresh rebuilds the list, the checkboxes and the stat lines, then ends in
 * ShowChosen. Clicks in the list or on the worn slots go through Choose, and checkbox changes
 * through their handlers, to the same ShowChosen, which redraws the info, the equip button and the
 * preview. Trying on edits only the local outfit given to the stage; the equipment changes through
 * InventoryManager when the button is pressed.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using ardo_msg_inventory;
using costumeCollection_meta;
using costume_meta;
using costumeset_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>The closet: the costumes that the player owns and hasn't equipped. A click tries a costume on; a button equips it.</summary>
public sealed class CostumeUI_Closet : CostumeUI_Form
{
    const int WEAR = 22523, TAKE_OFF = 22524, COLLECTIONS = 80100, SET_STEP = 80109, NONE = 80085;
    /// <summary>
    /// Text ids in pairs: a heading, and the text into which MakeTitle inserts the formatted combat
    /// power.
    /// </summary>
    const int SETS = 901021922, SETS_POWER = 901021923, WORN = 901021924, WORN_POWER = 901021925, EXTRACTED = 901022514, EXTRACTED_POWER = 901022515;

    public CostumeUI_ItemList m_itemList = null!;
    public CostumeInfo m_info = null!;
    public Button m_btnEquip = null!;
    public Label m_labelEquip = null!;

    /// <summary>The equipment slots beside the character; visible with this page.</summary>
    public Node m_objWorn = null!;

    /// <summary>
    /// A tick in the first box hides the hat and in the second the clothes; a tick in the third
    /// makes the previewed character sit.
    /// </summary>
    public Toggle m_objCheckBoxDisableHelmet = null!, m_objCheckBoxAllDisable = null!, m_objCheckBoxDisableChair = null!;

    /// <summary>The list of all sources of costume stats.</summary>
    public Node m_objDetail = null!;

    public RowPool<CostumeUI_AbilityItem.Param> m_abilityshortcut = null!;

    /// <summary>The buttons for dismantling and similar functions; only shown where gachas are enabled.</summary>
    public Node m_objDecomposition = null!;

    public Button m_btnDecomposition = null!;

    /// <summary>Id of the selected costume; 0 for none.</summary>
    int m_nChosen;

    PressDebounce m_choice;

    /// <summary>Id of the costume that was clicked last.</summary>
    int m_nClicked;

    public override IEnumerable<money_type_e> Money => InventoryManager.Instance.CostumeGachaFlag ? [money_type_e.powder] : [];

    static Equip Worn => DataManager.Instance.Access<Equip>();

    static Inventory Owned => DataManager.Instance.Access<Inventory>();

    /// <summary>
    /// An extraction result that still awaits the player's decision reopens its window each time
    /// the page is shown.
    /// </summary>
    public override void Show()
    {
        base.Show();
        if (Worn.CostumeExtractionDecideReserve is { } waiting)
            UIManager.Instance?.Open<CostumeUI_Popup_Extraction_Result, costume_extraction_decide_info>(eUI_TYPE.CostumeExtraction_Result, waiting);
    }

    public override void Refresh()
    {
        // The selected costume may have left the inventory since the last refresh; without this,
        // its preview and equip button would stay.
        if (Owned.GetCostumeCount(m_nChosen) == 0) m_nChosen = 0;
        m_itemList.Fill(Owned.GetCostumeList().Where(owned => !Worn.ContainCotume(owned.Key))
            .Select(owned => (Row: MetaTable.Instance.Get<costume_data>(owned.Key), owned.Value)).Where(owned => owned.Row is not null)
            .Select(owned => new CostumeData([owned.Row!], owned.Value)), CostumeStage.Own);
        // Set without notifying: OnClickDisable copies both boxes into Equip, so after this first
        // call the second box, still holding its old value, would overwrite AllDisableCostume.
        m_objCheckBoxDisableHelmet.Set(Worn.DisableHelmet, notify: false);
        m_objCheckBoxAllDisable.Set(Worn.AllDisableCostume, notify: false);
        m_objDecomposition.Active = InventoryManager.Instance.CostumeGachaFlag;
        const int NOTHING = 80053;
        m_btnDecomposition.DisabledReason = Owned.CostumeCount > 0 ? "" : LocalizeText.Translation(NOTHING);
        // Collections are left out of this sum beside the character; they appear only as the last
        // section of the detail list below.
        Stage.m_gives.Set([.. CostumeStats.Pieces(), .. CostumeStats.Sets(), .. CostumeStats.Extracted()]);
        m_abilityshortcut.Fill([.. MakeExtracted(), .. MakeSets(), .. MakePieces(), .. MakeCollections()]);
        ShowChosen();
    }

    /// <summary>Removes the badges of costumes that the player has looked at.</summary>
    public override void Hide()
    {
        (m_nChosen, m_objWorn.Active, m_objDetail.Active) = (0, false, false);
        BadgeManager.Instance.RemoveReservation();
    }

    static CostumeUI_AbilityItem.Param MakeTitle(int name, int power, IEnumerable<int> abilities) =>
        new(LocalizeText.Translation(name), LocalizeText.Translation(power, UiFormat.Number(CostumeStats.PowerOf(abilities))), IsTitle: true);

    /// <summary>Returns the sum of all equipped costumes, then each of them with its own stats.</summary>
    static IEnumerable<CostumeUI_AbilityItem.Param> MakePieces() =>
    [
        MakeTitle(WORN, WORN_POWER, CostumeStats.Pieces()),
        .. Worn.CloneCostumes().Count == 0 ? [new(LocalizeText.Translation(NONE), "", Counts: false)] : Array.Empty<CostumeUI_AbilityItem.Param>(),
        .. CostumeStats.LinesOf(CostumeStats.Pieces()).Select(line => new CostumeUI_AbilityItem.Param(line.Title, line.Text)),
        .. Worn.CloneCostumes().OrderBy(worn => worn.Key).Select(worn => MetaTable.Instance.Get<costume_data>(worn.Value)).OfType<costume_data>()
            .SelectMany(MakePiece),
    ];

    static IEnumerable<CostumeUI_AbilityItem.Param> MakePiece(costume_data piece) =>
    [
        new(piece.Meta_name, UiFormat.Number(CostumeStats.PowerOf(piece.Ability_meta_id))) { Costume = piece },
        .. CostumeStats.LinesOf([piece.Ability_meta_id]).Select(line => new CostumeUI_AbilityItem.Param(line.Title, line.Text, IsStat: true)),
    ];

    static IEnumerable<CostumeUI_AbilityItem.Param> MakeSets()
    {
        yield return MakeTitle(SETS, SETS_POWER, CostumeStats.Sets());
        foreach ((int id, int pieces) in Worn.CloneCostumeSet())
        {
            // Sets without any level are skipped. The last level supplies the total in the
            // heading, so the levels must be in ascending order.
            if (MetaTable.Instance.Get<costumeset_data>(id) is not { Ability_list: [.., var last] } set) continue;
            // The step is passed on as an ability id; 0 means that too few pieces are worn for the
            // first level, and the heading is dimmed.
            int step = CostumeStats.StepOf(set, pieces);
            yield return new($"{set.Meta_name} ({pieces}/{last.Set_level})", UiFormat.Number(CostumeStats.PowerOf(step)), Counts: step != 0);
            // Each level shows just the first stat of its ability. With levels 2, 4 and 6 and 3
            // pieces worn, the heading ends in (3/6), the line for level 2 counts, and those for 4
            // and 6 are dimmed.
            foreach (set_level_info level in set.Ability_list)
                foreach (StatLine line in CostumeStats.LinesOf([level.Ability_meta_id]).Take(1))
                    yield return new(LocalizeText.Translation(SET_STEP, level.Set_level, line.Title), line.Text,
                        Counts: level.Set_level <= pieces, IsStat: true);
        }
    }

    /// <summary>Returns the lines for extracted stats. A stat is active only while its slot has a costume.</summary>
    static IEnumerable<CostumeUI_AbilityItem.Param> MakeExtracted()
    {
        yield return MakeTitle(EXTRACTED, EXTRACTED_POWER, CostumeStats.Extracted());
        // Keyed by stat type, so LinesOf must return one line per type; a duplicate would throw
        // here.
        Dictionary<StatType_e, StatLine> applied = CostumeStats.LinesOf(CostumeStats.Extracted()).ToDictionary(line => line.Type);
        // Shows the active amount before the total of all extractions: with 10 in a filled slot
        // and 5 in an empty one, 10/15. AsEnumerable is needed because List's own Reverse works in
        // place and returns nothing.
        foreach (StatLine line in CostumeStats.LinesOf(Worn.GetCostumeExtractionData().Values.Select(kept => kept.Ability_meta_id)).AsEnumerable().Reverse())
            yield return new(line.Title, $"{(line with { Value = applied.GetValueOrDefault(line.Type).Value }).Text}/{line.Text}",
                Counts: applied.ContainsKey(line.Type));
        if (Worn.GetCostumeExtractionData().Count == 0) yield return new(LocalizeText.Translation(NONE), "", Counts: false);
        // _BEGIN and _END only mark the bounds and are not slots themselves, so both are excluded.
        for (costume_equip_index_e place = costume_equip_index_e._BEGIN + 1; place < costume_equip_index_e._END; place++)
        {
            if (Worn.GetCostumeExtractionInfo(place) is not { } kept) continue;
            yield return new(CostumeLookups.GetCostumeExtractType(place, DataManager.Instance.Player?.JobType ?? 0),
                string.Join(", ", CostumeStats.LinesOf([kept.Ability_meta_id]).Select(line => $"{line.Title} {line.Text}")),
                Counts: Worn.GetCostume((int)place) != 0)
            { Sign = GameDataFunc.GetCostumeExtractionIconGrade(GameDataFunc.GetExtractionGrade(kept)) };
        }
    }

    static IEnumerable<CostumeUI_AbilityItem.Param> MakeCollections()
    {
        List<int> gives = [.. CostumeStats.Collections(collectionGrade_e.normal, collectionGrade_e.quality)];
        List<StatLine> lines = CostumeStats.LinesOf(gives);
        // Without any stats the whole section is omitted, heading included, unlike the sections
        // for worn and extracted stats, which then show a line for none.
        if (lines.Count == 0) yield break;
        yield return new(LocalizeText.Translation(COLLECTIONS), UiFormat.Number(CostumeStats.PowerOf(gives)), IsTitle: true);
        foreach (StatLine line in lines) yield return new(line.Title, line.Text);
    }

    protected override void OnCreated()
    {
        m_itemList.Pressed.Add(data => Choose(data.First));
        m_objCheckBoxDisableHelmet.Changed.Add(OnClickDisable);
        m_objCheckBoxAllDisable.Changed.Add(OnClickDisable);
        // Goes straight to ShowChosen, since this choice affects only the preview and isn't stored
        // in Equip.
        m_objCheckBoxDisableChair.Changed.Add(ShowChosen);
        m_objWorn.Active = m_objDetail.Active = false;
    }

    /// <summary>Selects a costume, or deselects it if it is selected already. The second click of a double click doesn't count.</summary>
    void Choose(costume_data costume)
    {
        // The debounce restarts for a different costume, so quick clicks on A and then B both
        // count, while a quick A, A leaves A selected. m_nClicked is separate from m_nChosen
        // because deselecting sets the latter to 0.
        if (m_nClicked != costume.Meta_id) m_choice = default;
        m_nClicked = costume.Meta_id;
        if (!m_choice.Take()) return;
        m_nChosen = m_nChosen == costume.Meta_id ? 0 : costume.Meta_id;
        ShowChosen();
    }

    void ShowChosen()
    {
        m_objWorn.Active = true;
        costume_data? chosen = MetaTable.Instance.Get<costume_data>(m_nChosen);
        m_itemList.m_Grid.Choose(data => data.First.Meta_id == m_nChosen);
        m_info.Set(chosen is null ? null : new([chosen]));
        m_btnEquip.Active = chosen is not null;
        // The list omits worn costumes, but a click on a slot can select one; the button then
        // takes it off and nothing is tried on.
        bool worn = Worn.ContainCotume(m_nChosen);
        m_btnEquip.ShowAction(m_labelEquip, LocalizeText.Translation(worn ? TAKE_OFF : WEAR));

        // Must be separate from the real equipment, because the try-on below removes and replaces
        // entries.
        Dictionary<int, int> seen = Worn.CloneCostumes();
        // Assigned rather than added, so that repeated calls don't pile up handlers.
        Stage.m_slots.Pressed = Choose;
        Stage.m_slots.Set(seen, m_nChosen);
        bool tried = chosen is not null && !worn;
        if (tried)
        {
            // Slots that conflict with the costume are emptied before it is put in; in the reverse
            // order, it could be removed again if its own slot is among them.
            foreach (int slot in InventoryManager.MakeReleaseCostumeIndexList(chosen, seen)) seen.Remove(slot);
            seen[(int)CostumeLookups.GetCostumeTypeFromCostumeMeta(chosen)] = m_nChosen;
        }
        bool chair = chosen?.Item_meta_chair_id is > 0;
        // Tested after the try-on, so a chair that is only being tried on also brings up the
        // checkbox. A worn chair needs the tick before the character sits; a selected chair is
        // shown in use regardless.
        m_objCheckBoxDisableChair.Active = seen.ContainsKey((int)costume_equip_index_e.COSTUME_CHAIR_INDEX);
        // A costume that is being tried on is visible even if the player has hidden costumes of its kind.
        Stage.Show(seen, CostumeStage.Own, hat: !Worn.DisableHelmet || tried, clothes: !Worn.AllDisableCostume || tried,
            sits: m_objCheckBoxDisableChair.Active && (m_objCheckBoxDisableChair.Value || chair));
    }

    /// <summary>
    /// Serves both boxes, so it copies both flags whichever changed. ShowChosen must come after
    /// that, as it reads the flags from Equip.
    /// </summary>
    void OnClickDisable()
    {
        (Worn.DisableHelmet, Worn.AllDisableCostume) = (m_objCheckBoxDisableHelmet.Value, m_objCheckBoxAllDisable.Value);
        InventoryManager.RefreshCostume();
        ShowChosen();
    }

    /// <summary>
    /// Repeats the test that chose the button's text in ShowChosen, so action and label agree. The
    /// button is visible only with a valid selection, so m_nChosen isn't 0 here.
    /// </summary>
    [Bound]
    void OnClickEquip()
    {
        if (Worn.ContainCotume(m_nChosen)) InventoryManager.UnequipCostume(m_nChosen);
        else InventoryManager.EquipCostume([m_nChosen]);
    }

    /// <summary>
    /// Only flips the visibility: Refresh fills the list even while it is closed.
    /// </summary>
    [Bound]
    void OnClickGives() => m_objDetail.Active ^= true;

    [Bound]
    void OnClickDecomposition() => UIManager.Instance?.Open<CostumeUI_Popup_Decomposition, UIEmptyParam>(eUI_TYPE.CostumeDismantle, default);

    [Bound]
    void OnClickExtraction() => UIManager.Instance?.Open<CostumeUI_Popup_Extraction, UIEmptyParam>(eUI_TYPE.CostumeExtraction, default);

    [Bound]
    void OnClickBuff() => UIManager.Instance?.Open<CostumeBuffUI, UIEmptyParam>(eUI_TYPE.CostumeBuff, default);
}
