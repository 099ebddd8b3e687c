using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Base of the pages for socket items. Each page decides which items the list shows, previews the result, and sends the request.</summary>
public abstract class SocketUI_Form(SocketUI window) : WorkbenchForm
{
    const int QUESTION = 78602, POWER = 78603, NO_SOCKET_ITEM = 78656;

    /// <summary>Ids of the selected equipment and of the selected socket item; 0 for none.</summary>
    protected long m_lEquip, m_lSocket;

    protected SocketUI Window => window;

    public override void Clear() => (m_lEquip, m_lSocket) = (0, 0);

    /// <summary>
    /// Shows equipment with a socket in the first list and socket items that aren't inserted in the second one. Equipment that isn't worn is shown only on
    /// request.
    /// </summary>
    public override bool Shows(Item.Element item) => Window.List == 0
        ? ItemManager.CheckWithSocket(item.AbilityMeta) && (Window.AllView || item.IsEquipped) : SocketItems.IsSocketItem(item) && item.LinkDbId == 0;

    public override bool IsChosen(Item.Element item) => item.DbId == m_lEquip || item.DbId == m_lSocket;

    public override int SelectionProblem(Item.Element item) => SocketItems.SocketItemOf(item) is { IsValid: true } jewel ? SocketItemProblem(jewel)
        : NO_SOCKET_ITEM;

    /// <summary>Equipment also shows the badge of its socket item.</summary>
    public override bool HasBadge(Item.Element item) => SocketItems.SocketItemOf(item) is { IsValid: true } jewel && base.HasBadge(jewel);

    public override void Mark(SlotCell cell, Item.Element item) => cell.m_slot.SetUpgradeExp(false);

    /// <summary>Selects a socket item, or equipment together with its socket item; a second click clears the selection.</summary>
    public override void Press(Item.Element item)
    {
        bool again = IsChosen(item);
        Clear();
        if (again) return;
        m_lSocket = SocketItems.SocketItemOf(item).DbId;
        if (item.DbId != m_lSocket) m_lEquip = item.DbId;
    }

    public override void RemoveItem() => Clear();

    /// <summary>Returns the text id of the reason why this page can't change a socket item; 0 if it can.</summary>
    protected virtual int SocketItemProblem(Item.Element jewel) => 0;

    protected static List<StatLine> Changes(Item.Element now, Item.Element then) =>
        [new(0, Text(POWER), then.GetTotalCombatPower(), now.IsValid ? now.GetTotalCombatPower() : 0),
            .. StatLine.Of(SocketItems.AbilitiesOf(then), SocketItems.AbilitiesOf(now))];

    /// <param name="yes">Called if the player agrees.</param>
    /// <param name="title">Text id of the heading.</param>
    protected static void Ask(string question, Action yes, int title = QUESTION) => MsgBoxUI.ShowTwoButtonMessage(Text(title), question, yes);
}
