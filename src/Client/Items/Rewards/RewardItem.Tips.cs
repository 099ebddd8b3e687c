using Ardo.Ui;

namespace Ardo.Items;

// The tooltip of the reward's icon.
public sealed partial class RewardItem : IToolTipTarget
{
    ItemTipButton? m_itemTipButton;
    Action? m_closeAction;

    /// <summary>Whether a touch on the icon shows the tooltip. Disabled where a touch takes the reward instead.</summary>
    public bool Explains { set => m_itemTipButton?.Node.Get<TouchArea>()?.Enabled = value; }

    public void OnSetToolTipData(int nToolTipMetaID)
    {
        // Removes the tooltip of the reward that was shown here before.
        m_itemTipButton?.SetEmpty();
        if (nToolTipMetaID == 0) m_itemTipButton?.OnRelease();
        else GetItemTipbutton().SetToolTip(nToolTipMetaID, this);
    }

    public void OnSetToolTipEmoticonData(int nEmoticonMetaID) => GetItemTipbutton().SetEmoticonMetaId(nEmoticonMetaID, this);

    public void OnRegistCloseCallBack(Action? close) => m_closeAction = close;

    /// <summary>Closes an open tooltip.</summary>
    public void OnRelease()
    {
        Action? close = m_closeAction;
        m_closeAction = null;
        close?.Invoke();
    }

    protected override void OnDisabled() => OnRelease();

    ItemTipButton GetItemTipbutton()
    {
        if (m_itemTipButton is not null) return m_itemTipButton;
        Node icon = m_texItem.Node;
        m_itemTipButton = icon.GetOrAddComponent<ItemTipButton>();
        m_itemTipButton.Initialize();
        // A drag that begins on the icon must still scroll the list.
        if (icon.GetAbove<UIReuseScrollView>() is not null) icon.GetOrAddComponent<UIReuseDragScrollView>();
        else if (icon.GetAbove<ScrollView>() is not null) icon.GetOrAddComponent<DragScroll>();
        return m_itemTipButton;
    }
}
