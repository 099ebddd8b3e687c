/*
 * Fills a list row from a pet and keeps its investigation, so that the remaining time can count
 * down without a new Show. Show does the full refresh; Update calls only ShowTrip, about once a
 * second. A click on the investigation selects the row first and then sends the investigation to
 * the panel by message.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Companions;

/// <summary>A pet in the list, with its state: equipped, ready to investigate, investigating or back with rewards.</summary>
public sealed class PetItem : Row<PetPage.ItemInfo>
{
    const int NO_NAME = 54034;

    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!, m_lbLevel = null!, m_lbInvestingate = null!, m_lbType = null!;
    public Sprite m_sprType = null!;

    /// <summary>Marks a pet that the player could send on an investigation.</summary>
    public Sprite m_sprInvestigate = null!;

    public Node m_objSelect = null!, m_objEquip = null!, m_objInvestigating = null!, m_objInvestigated = null!;
    public BadgeComponent m_cpBadge = null!;

    /// <summary>
    /// Null if the pet isn't investigating. Show replaces it each time, so a row that gets another
    /// pet doesn't keep the former one's state.
    /// </summary>
    PetInvestigateData? m_InvestigateData;
    float m_fTimer;

    protected override void Show(PetPage.ItemInfo info)
    {
        Item.Element pet = info.ItemElement;
        m_slot.Set(pet);
        bool named = pet.ItemSubName is { Length: > 0 };
        // The player's own text is escaped so that the label doesn't read it as markup.
        m_lbName.Text = named ? Label.Escape(pet.ItemSubName) : LocalizeText.Translation(NO_NAME);
        m_lbName.Color = named ? ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL : ConfigData.UIColor.PET_NO_NAME;
        (m_lbType.Text, m_lbType.Color) = (pet.Name, GameDataFunc.GetItemGradeColor(pet.Grade));
        m_lbLevel.Text = $"{pet.Level}";
        // Only PetDog is tested; each other type gets the second pair of icons.
        bool digs = pet.Meta.Item_type == ItemType_e.PetDog;
        m_sprType.SpriteName = digs ? "icon_pet1" : "icon_pet2";
        m_sprInvestigate.SpriteName = digs ? "icon_mining" : "icon_collect";
        m_sprInvestigate.Active = PetPage.CanExplore(pet);
        m_objEquip.Active = info.IsEquip;
        m_cpBadge.Set(pet.DbId, eBadgeType.MenuPetManagePetItem);
        m_InvestigateData = PetManager.GetPetInvestigate(pet.DbId);
        // Must follow the assignment above, because ShowTrip reads the field. Calling it here also
        // spares a new pet the wait for the timer.
        ShowTrip();
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;

    protected override void Update()
    {
        if (m_InvestigateData is null || (m_fTimer -= Clock.Delta) > 0) return;
        m_fTimer = 1;
        ShowTrip();
    }

    /// <summary>Selects the pet and opens the panel with its investigation, which the player may have closed.</summary>
    [Bound]
    void OnInvestigateClick()
    {
        Choose();
        // For a pet without an investigation, the click only selects it.
        if (m_InvestigateData is { } trip) MessageSender.Instance.PetInvestigateInfo(true, trip);
    }

    /// <summary>
    /// At most one of the two marks is visible, and without an investigation neither is. The time
    /// is emptied unless the investigation is still running.
    /// </summary>
    void ShowTrip()
    {
        m_objInvestigated.Active = m_InvestigateData is { isComplete: true };
        m_objInvestigating.Active = m_InvestigateData is { isComplete: false };
        m_lbInvestingate.Text = m_InvestigateData is { isComplete: false } trip ? TimeManager.GetDefaultTimeText(trip.Remaining) : "";
    }
}
