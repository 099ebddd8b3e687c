/*
 * Shows one slot for each entry of a table of states. For each entry, Start copies a template
 * place, writes the name on its label, makes a slot with a sword in it and lets the entry's action
 * change that slot. A new state needs only a new entry in the table.
 */
using ardo_define;
using Ardo.Items;
using item_meta;

namespace Ardo.Gallery.Sheets;

/// <summary>The item slot in all its states.</summary>
[Needs(typeof(Panel))]
public sealed class ItemSlots : Component
{
    const int Sword = 21010402;

    public Grid m_places = null!;
    public Node m_place = null!;

    /// <summary>
    /// The numbers 1 to 6 become the first six entries, labelled with the names of the grades, and
    /// each lambda keeps its own grade.
    /// </summary>
    static (string Name, Action<ItemSlotUI> Mark)[] States =>
    [
        .. Enumerable.Range(1, 6).Select(grade => ($"{(ItemGrade_e)grade}", (Action<ItemSlotUI>)(slot => slot.SetBg((ItemGrade_e)grade)))),
        ("Stack", slot => slot.Set(SampleGame.Potion, ItemGrade_e.Magic, 0, 24)),
        ("Chosen", slot => slot.SetSelect(true)),
        ("Worn", slot => slot.SetEquipped(true)),
        ("Locked", slot => slot.SetLock(true)),
        ("New", slot => slot.SetNew(true)),
        ("Ticked", slot => slot.SetCheck(true)),
        ("Better", slot => slot.SetArrow(1)),
        ("Worse", slot => slot.SetArrow(-1)),
        ("Too high", slot => slot.SetLimitLevel(true, 24, 40)),
        ("Other class", slot => slot.OnSetLimitJobSprite("icon_class_archer")),
        ("Unusable", slot => slot.SetOver(true)),
        ("Not found", slot => slot.SetFound(true)),
        ("Reinforced", slot => slot.SetLevel(5)),
        ("Transcended", slot => slot.SetTranscend(3)),
        ("More options", slot => slot.SetOptionAdd(true)),
        ("At work", slot => slot.SetActiveItem(true)),
        ("Socket", slot => slot.SetSocket(true)),
        ("Chance", slot => slot.OnSetRatio(true, 12)),
        ("Growing", slot => slot.SetUpgradeExp(42)),
        ("Grown", slot => slot.SetUpgradeExp(100)),
        ("Pet food", slot => slot.SetFoodItem(Extra_Type_e.Pet_AddExp)),
    ];

    protected override void Start()
    {
        foreach ((string name, Action<ItemSlotUI> mark) in States)
        {
            Node place = m_place.Copy(m_places.Node);
            place.GetBelow<Label>()!.Text = name;
            ItemSlotUI slot = ItemSlotUI.MakeItemSlotUI(place)!;
            slot.Node.LocalPosition = new(0, 10, 0);
            slot.Set(Sword, ItemGrade_e.Normal, 0, 1);
            slot.OnSetLimitJobView(false);
            slot.SetSocket(false);
            // Runs after the common setup, so that each slot differs from the plain sword only by
            // its own state. Run earlier, it would be overwritten: SetSocket(false) would undo the
            // "Socket" entry.
            mark(slot);
        }
        // The template is hidden once the copies are made, as it gets no slot of its own.
        m_place.Active = false;
        m_places.Reposition();
    }
}
