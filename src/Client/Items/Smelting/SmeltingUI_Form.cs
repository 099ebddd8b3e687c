using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Base of the pages for enhancing equipment. Each page decides which items the list shows, previews the result, and sends the request.</summary>
public abstract class SmeltingUI_Form(SmeltingUI window) : WorkbenchForm
{
    /// <summary>Text ids for the names of the lists: the equipment and, if this enhancement has a second list, the materials.</summary>
    public abstract IReadOnlyList<int> Lists { get; }

    /// <summary>Whether the list can also show items that it normally hides.</summary>
    public virtual bool HasAllView => true;

    protected SmeltingUI Window => window;

    /// <summary>Called when the player selects this tab.</summary>
    public virtual void Opened()
    {
    }

    /// <summary>Sorts worn items first, then by slot and grade.</summary>
    public virtual int Compare(Item.Element one, Item.Element other) =>
        (!one.IsEquipped, one.AbilityMeta.Equip_type, -one.Grade).CompareTo((!other.IsEquipped, other.AbilityMeta.Equip_type, -other.Grade));

    protected static List<StatLine> Changes(Item.Element now, Item.Element then) =>
        [new(0, Text(POWER), then.GetBaseWithReinforceCombatPower(), now.GetBaseWithReinforceCombatPower()), .. StatLine.Of(then, now)];

    /// <summary>Returns the item's type or, for the weaker of two weapons, a note that its reinforcement doesn't count.</summary>
    protected static string KindOf(Item.Element gear) => EquippedItems.IsInactiveWeapon(gear) ? Text(RESTS) : gear.Meta.Type_name ?? "";

    /// <summary>Returns the preview to show when no enhancement is possible, because nothing is selected or the item has its highest level.</summary>
    /// <param name="last">Text of the highest level that the selected item has reached; empty if the item can't be enhanced, which clears the
    /// selection.</param>
    protected static EnhancePreview NoStep(ref long id, string last, string action)
    {
        Item.Element gear = Held(ref id);
        if (last != "") return new() { TargetItem = gear, Title = gear.Name, Kind = KindOf(gear), From = last, Action = action, Changes = Changes(gear, gear),
            DisabledReason = Text(AT_ITS_HEIGHT) };
        id = 0;
        return new() { Title = Text(WHAT), Action = action, DisabledReason = Text(NO_GEAR) };
    }

    protected static void Ask(string question, Action yes, int title = QUESTION) => MsgBoxUI.ShowTwoButtonMessage(Text(title), question, yes);

    protected const int AT_ITS_HEIGHT = 78274;

    const int POWER = 78240, QUESTION = 22502, RESTS = 78092, WHAT = 78232, NO_GEAR = 78237;
}
