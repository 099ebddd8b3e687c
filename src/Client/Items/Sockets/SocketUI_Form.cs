using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Something that can be done with jewels: what the list offers for it, and what lies on the bench.</summary>
public abstract class SocketUI_Form(SocketUI window) : WorkbenchForm
{
    const int QUESTION = 78602, POWER = 78603, NO_JEWEL = 78656;

    /// <summary>The gear that was chosen, and the jewel that is worked at; 0 for none.</summary>
    protected long m_lEquip, m_lSocket;

    protected SocketUI Window => window;

    public override void Clear() => (m_lEquip, m_lSocket) = (0, 0);

    /// <summary>The list shows gear that is worn, or all of it, or loose jewels.</summary>
    public override bool Shows(Item.Element item) => Window.List == 0
        ? ItemManager.CheckWithSocket(item.AbilityMeta) && (Window.AllView || item.IsEquipped) : SocketItems.IsJewel(item) && item.LinkDbId == 0;

    public override bool IsChosen(Item.Element item) => item.DbId == m_lEquip || item.DbId == m_lSocket;

    public override int WhyNot(Item.Element item) => SocketItems.JewelOf(item) is { IsValid: true } jewel ? WhyNotWith(jewel) : NO_JEWEL;

    /// <summary>A jewel in gear shows its dot there.</summary>
    public override bool IsNews(Item.Element item) => SocketItems.JewelOf(item) is { IsValid: true } jewel && base.IsNews(jewel);

    public override void Mark(SlotCell cell, Item.Element item) => cell.m_slot.SetUpgradeExp(false);

    /// <summary>Chooses a jewel, loose or in its gear; a second press lets go of it.</summary>
    public override void Press(Item.Element item)
    {
        bool again = IsChosen(item);
        Clear();
        if (again) return;
        m_lSocket = SocketItems.JewelOf(item).DbId;
        if (item.DbId != m_lSocket) m_lEquip = item.DbId;
    }

    public override void RemoveItem() => Clear();

    /// <summary>The text that says why this can't be done with a jewel; 0 when it can.</summary>
    protected virtual int WhyNotWith(Item.Element jewel) => 0;

    protected static List<StatLine> Changes(Item.Element now, Item.Element then) =>
        [new(0, Text(POWER), then.GetTotalCombatPower(), now.IsValid ? now.GetTotalCombatPower() : 0),
            .. StatLine.Of(SocketItems.AbilitiesOf(then), SocketItems.AbilitiesOf(now))];

    /// <summary>For what is the same with each stroke.</summary>
    protected void AskOnce(int question, Action yes) => Window.AskOnce(QUESTION, question, yes);

    protected static void Ask(string question, Action yes) => MsgBoxUI.ShowTwoButtonMessage(Text(QUESTION), question, yes);
}
