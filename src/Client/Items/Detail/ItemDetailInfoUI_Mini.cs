using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Lets the player choose how many of an item to use, for example as food for a pet or to upgrade a vehicle.</summary>
public sealed class ItemDetailInfoUI_Mini : UIBase2D, IUIParam<ItemDetailInfoUI_Mini.Param>
{
    public ItemPage m_page = null!;
    public SetCountUI m_setCountUI = null!;
    public Button m_btnUse = null!;

    Param m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemDetail_Mini;

    public void Set(Param param)
    {
        m_param = param;
        if (!ItemManager.GetElement(param.lDbID, out Item.Element item))
        {
            SelfClose();
            return;
        }
        m_page.Show(item, null, []);
        m_setCountUI.Initialzie(param.nMaxUseCount);
        // The button looks disabled but stays clickable, because a click shows the reason.
        m_btnUse.SetState(param.nMaxUseCount > 0 ? Button.State.Normal : Button.State.Disabled, immediate: true);
    }

    [Bound]
    void OnClickUse()
    {
        if (m_param.nMaxUseCount > 0)
        {
            SelfClose();
            m_param.actionUse?.Invoke(m_setCountUI.GetNowCount());
        }
        else if (m_param.disableMessage != "") InGameNoticeUI.ShowFeedbackMessage(m_param.disableMessage);
    }

    /// <param name="lDbID">Id of the player's item.</param>
    /// <param name="nMaxUseCount">How many can be used at once; 0 if none can.</param>
    /// <param name="actionUse">Called with the chosen number.</param>
    /// <param name="disableMessage">The reason why none can be used; may be empty.</param>
    public readonly record struct Param(long lDbID, int nMaxUseCount, Action<int>? actionUse, string disableMessage = "");
}
