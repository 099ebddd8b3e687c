using Ardo.Ui;

namespace Ardo.Items;

// The tip that a touch on the picture opens.
public sealed partial class RewardItem : IToolTipTarget
{
    ItemTipButton? m_itemTipButton;
    Action? m_closeAction;

    /// <summary>Whether a touch on the picture explains it; where the whole card takes what waits, it doesn't.</summary>
    public bool Explains { set => m_itemTipButton?.Node.Get<TouchArea>()?.Enabled = value; }

    public void OnSetToolTipData(int nToolTipMetaID)
    {
        // The reward that was here before must not go on explaining itself.
        m_itemTipButton?.SetEmpty();
        if (nToolTipMetaID == 0) m_itemTipButton?.OnRelease();
        else GetItemTipbutton().SetToolTip(nToolTipMetaID, this);
    }

    public void OnSetToolTipEmoticonData(int nEmoticonMetaID) => GetItemTipbutton().SetEmoticonMetaId(nEmoticonMetaID, this);

    public void OnRegistCloseCallBack(Action? close) => m_closeAction = close;

    /// <summary>Takes an open tip along.</summary>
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
        // A drag that begins on the picture still moves the list.
        if (icon.GetAbove<UIReuseScrollView>() is not null) icon.GetOrAddComponent<UIReuseDragScrollView>();
        else if (icon.GetAbove<ScrollView>() is not null) icon.GetOrAddComponent<DragScroll>();
        return m_itemTipButton;
    }
}
