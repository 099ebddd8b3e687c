using Ardo.Badges;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using item_meta;
using pet_meta;

namespace Ardo.Companions;

/// <summary>The page for grown pets: the list, details of the selected pet, and food. Its buttons are in PetPage.Actions.cs.</summary>
public sealed partial class PetPage : Component
{
    public RowPool<ItemInfo> m_petReuseItem = null!;
    public RowPool<ItemInfo> m_foodReuseItem = null!;

    /// <summary>Tabs: pets, food.</summary>
    public UIToggleGroup m_Tabs = null!;

    public PetInfo m_pPetInfo = null!;
    public PetCombatInfo m_pPetCombatInfo = null!;
    public PetGesture m_pPetGesture = null!;
    public PetToyBox m_pPetBox = null!;
    public PetInvestigateInfo m_investigateInfo = null!;
    public PetEat m_pPetEat = null!;

    /// <summary>The area below the list; hidden while no pet is selected.</summary>
    public Node m_objFoot = null!;

    public Label m_lbAbilityName = null!, m_lbState = null!;
    public Node m_objBuffRoot = null!;
    public Sprite m_sprBuffIcon = null!;
    public Label m_lbBuffTime = null!;

    /// <summary>The icon of the grade that the total level of all pets has reached.</summary>
    public Sprite m_sprTotalLevelIcon = null!;

    const string NO_TOTAL_LEVEL = "icon_pet_total_level_00";

    Action<item_data?> m_onCreateModel = static _ => { };
    long m_lSelectPetDbID;
    float m_fUpdateBuffTimer;

    /// <summary>An entry of the lists: a pet or a kind of food.</summary>
    public readonly record struct ItemInfo(Item.Element ItemElement, bool IsEquip)
    {
        public bool Equals(ItemInfo other) => ItemElement.DbId == other.ItemElement.DbId;

        public override int GetHashCode() => ItemElement.DbId.GetHashCode();
    }

    static long EquipPetDbID => PetManager.OwnPetDbId;

    /// <summary>The selected pet with its present data; invalid if there is none.</summary>
    Item.Element Selected => ItemManager.GetElement(m_lSelectPetDbID, out Item.Element pet) ? pet : default;

    public void Initialize(Action<item_data?> onCreateModel)
    {
        m_onCreateModel = onCreateModel;
        m_petReuseItem.Chosen.Add(SelectPetItem);
        m_foodReuseItem.Pressed.Add(food => SelectEat(food.ItemElement.DbId));
        m_Tabs.SetEvent((index, on) =>
        {
            if (on) SelectTab(index);
        });
        m_pPetCombatInfo.Initialize();
        m_pPetGesture.Initialize(SelectGesture);
        m_pPetBox.Initialize(() => m_pPetGesture.Node.Active = false);
        m_investigateInfo.Initialize();
        m_pPetEat.Initialize(SelectEat);
        InitializeActions();
        SelectTab(0);
    }

    public void Open()
    {
        m_pPetGesture.Node.Active = false;
        RefreshPetData();
        if (Selected.IsValid) m_onCreateModel(Selected.Meta);
        else if (!m_petReuseItem.Choose(static pet => pet.IsEquip)) m_petReuseItem.Choose(static _ => true);
        UpdateUI();
    }

    /// <summary>Updates the lists. The equipped pet comes first, then the other pets by level, the highest first.</summary>
    public void RefreshPetData()
    {
        long equip = EquipPetDbID;
        IEnumerable<Item.Element> pets = ItemManager.GetElementByType(ItemType_e.PetDog).Concat(ItemManager.GetElementByType(ItemType_e.PetCat));
        m_petReuseItem.Fill(pets.OrderByDescending(pet => pet.DbId == equip).ThenByDescending(pet => pet.Level).ThenByDescending(pet => pet.Exp)
            .Select(pet => new ItemInfo(pet, pet.DbId == equip)));
        m_foodReuseItem.Fill(ItemManager.GetElementByType(ItemType_e.EtcFood).Where(food => food.Meta.Extra_type == Extra_Type_e.Pet_AddExp)
            .Select(food => new ItemInfo(food, false)));
        m_sprTotalLevelIcon.SpriteName = TotalLevelGrade.Of(TotalLevelGrade.PET, PetCombatInfo.SetTotalLevel())?.Reached?.Step_symbol_icon_path
            ?? NO_TOTAL_LEVEL;
        m_pPetBox.RefreshToys();
        m_pPetEat.UpdateCount();
        if (!Selected.IsValid) m_lSelectPetDbID = 0;
        if (Node.ActiveInTree) UpdateUI();
    }

    public void UpdateUI()
    {
        Item.Element pet = Selected;
        bool some = pet.IsValid;
        m_objFoot.Active = m_pPetInfo.Node.Active = m_pPetCombatInfo.Node.Active = some;
        if (!some)
        {
            m_onCreateModel(null);
            m_investigateInfo.Node.Active = false;
        }
        UpdateActions(pet);
        if (!some) return;
        m_lbAbilityName.Text = Label.Escape(pet.Name);
        m_lbAbilityName.Color = GameDataFunc.GetItemGradeColor(pet.Grade);
        UpdateInfoUI(pet);
        m_pPetCombatInfo.SetData(pet);
    }

    protected override void Update()
    {
        if ((m_fUpdateBuffTimer -= Clock.Delta) > 0) return;
        m_fUpdateBuffTimer = 1;
        UpdateBuff();
    }

    /// <summary>Returns the experience within the present level, and the amount that this level needs. At the maximum level both are equal.</summary>
    internal static (int Current, int Needed) ExpOf(Item.Element pet)
    {
        List<pet_level> levels = PetManager.RowOf(pet.Meta)?.Pet_levels ?? [];
        if (levels.Count == 0) return (0, 0);
        int level = Math.Clamp(pet.Level, 1, levels.Count), from = level > 1 ? levels[level - 2].Max_exp : 0, to = levels[level - 1].Max_exp;
        return pet.Exp >= levels[^1].Max_exp ? (to - from, to - from) : (Math.Max(0, pet.Exp - from), to - from);
    }

    /// <summary>Returns the experience that the pet still needs for its maximum level.</summary>
    internal static int RemainTotalExp(Item.Element pet) => PetManager.RowOf(pet.Meta)?.Pet_levels is [.., var last] ? Math.Max(0, last.Max_exp - pet.Exp) : 0;

    void SelectPetItem(ItemInfo info)
    {
        if (info.ItemElement.DbId == m_lSelectPetDbID) return;
        m_lSelectPetDbID = info.ItemElement.DbId;
        BadgeManager.Instance.RemoveBadge(eBadgeType.MenuPetManagePetItem, m_lSelectPetDbID);
        m_onCreateModel(info.ItemElement.Meta);
        m_pPetGesture.Node.Active = false;
        UpdateUI();
    }

    void SelectTab(int nIndex)
    {
        (m_petReuseItem.Node.Active, m_foodReuseItem.Node.Active) = (nIndex == 0, nIndex != 0);
        m_objFastGrow.Active = nIndex != 0;
        m_objPetActions.Active = nIndex == 0;
    }

    void UpdateInfoUI(Item.Element pet)
    {
        (int current, int needed) = ExpOf(pet);
        m_pPetInfo.SetData(pet.ItemSubName, pet.Level, current, needed);
    }

    /// <summary>Shows the remaining time of the buff that the player gets from playing with a pet.</summary>
    void UpdateBuff()
    {
        BuffInfo.BuffItem? mood = PetManager.Instance.GetPetBuffId() is not 0 and var id ? UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo?.Get(id) : null;
        (m_objBuffRoot.Active, m_btnInfo.Active) = (mood is not null, mood is null);
        if (mood is null) return;
        m_sprBuffIcon.SpriteName = MetaTable.Instance.Get<buff_meta.buff_data>(mood.buffInfo2.Buff_meta_id)?.IconPath ?? "";
        m_lbBuffTime.Text = UiFormat.Remaining(mood.GetRemainTS());
    }
}
