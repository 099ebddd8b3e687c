using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>One way to make gear better: what its list offers, what lies on the bench, and what the button does.</summary>
public abstract class SmeltingUI_Form(SmeltingUI window) : WorkbenchForm
{
    /// <summary>Captions of what the list offers; the second one is for what goes with the gear.</summary>
    public abstract IReadOnlyList<int> Lists { get; }

    /// <summary>Whether the list leaves out something that the player may want to see.</summary>
    public virtual bool HasAllView => true;

    protected SmeltingUI Window => window;

    /// <summary>The player has turned to this way.</summary>
    public virtual void Opened()
    {
    }

    /// <summary>What is worn comes first, then by its place.</summary>
    public virtual int Compare(Item.Element one, Item.Element other) =>
        (!one.IsEquipped, one.AbilityMeta.Equip_type, -one.Grade).CompareTo((!other.IsEquipped, other.AbilityMeta.Equip_type, -other.Grade));

    protected static List<StatLine> Changes(Item.Element now, Item.Element then) =>
        [new(0, Text(POWER), then.GetBaseWithReinforceCombatPower(), now.GetBaseWithReinforceCombatPower()), .. StatLine.Of(then, now)];

    /// <summary>What a piece is; of one whose steps count for nothing just now, that.</summary>
    protected static string KindOf(Item.Element gear) => EquippedItems.Rests(gear) ? Text(RESTS) : gear.Meta.Type_name ?? "";

    /// <summary>What lies on the bench when there is no step for it: nothing yet, or a piece that has made its last one.</summary>
    /// <param name="last">How far that piece has come; "" when it takes no steps, and doesn't stay there.</param>
    protected static EnhancePreview NoStep(ref long id, string last, string action)
    {
        Item.Element gear = Held(ref id);
        if (last != "") return new() { Thing = gear, Title = gear.Name, Kind = KindOf(gear), From = last, Action = action,
            DisabledReason = Text(AT_ITS_HEIGHT) };
        id = 0;
        return new() { Title = Text(WHAT), Action = action, DisabledReason = Text(NO_GEAR) };
    }

    protected static void Ask(string question, Action yes) => MsgBoxUI.ShowTwoButtonMessage(Text(QUESTION), question, yes);

    /// <summary>For what is the same with each stroke.</summary>
    protected void AskOnce(int question, Action yes) => Window.AskOnce(QUESTION, question, yes);

    const int POWER = 78240, QUESTION = 22502, RESTS = 78092, WHAT = 78232, NO_GEAR = 78237, AT_ITS_HEIGHT = 78274;
}
