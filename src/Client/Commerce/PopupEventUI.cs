using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Commerce;

/// <summary>Shows the current seasonal event and its end date.</summary>
public sealed class PopupEventUI : UIBase2D, IUIParam<PopupEventUI.PopupEventParam>
{
    const int UNTIL = 82071;

    public StoreHotAndNewBanner m_banner = null!;
    public Label m_lbUntil = null!;

    /// <summary>Shown while there is no event.</summary>
    public Node m_objEmpty = null!;

    /// <summary>Opens the event's web page.</summary>
    public Button m_btnMore = null!;

    public Button m_btnPresents = null!;

    string m_strUrl = "";

    public override eUI_TYPE GetUIType() => eUI_TYPE.PopupEvent;

    public override void Initialize() => On<Message.StoreUpdateBanner>(message => Show(message.pageInfos));

    public void Set(PopupEventParam param)
    {
        m_strUrl = param.Url;
        m_btnMore.Active = m_strUrl.Length > 0;
        m_banner.Node.Active = m_btnPresents.Active = m_objEmpty.Active = false;
        m_lbUntil.Text = "";
        NetworkManager.Instance?.cq_product_hotnew();
    }

    void Show(Store.EventPages pages)
    {
        Store.EventPage? now = pages.list.Find(page => page.show_event);
        (m_banner.Node.Active, m_btnPresents.Active, m_objEmpty.Active) = (now is not null, now is not null, now is null);
        if (now is null) return;
        m_banner.Set(now, StoreHotAndNewBanner.LoadPicture(now.image));
        // The event ends at midnight, so one second less gives its last day.
        m_lbUntil.Text = LocalizeText.Translation(UNTIL, UiFormat.Day(StoreManager.TimeOf(now.end_date).AddSeconds(-1)));
    }

    /// <summary>Opens the window for attendance rewards, which also contains the rewards of events.</summary>
    [Bound]
    void OnClickPresents()
    {
        SelfClose();
        MenuManager.MenuOpen(DisplayUIType_e.AccessReward);
    }

    [Bound]
    void OnClickMore() => ServiceManager.Instance.GetServiceProvider().GetNotification().GoURL(UIManager.GetMenuTitle(GetUIType()), m_strUrl);

    /// <param name="ForceOpen">Whether the player has opened the window himself.</param>
    /// <param name="Url">Address of the event's web page; empty for none.</param>
    /// <param name="OneDay">Whether the window opens by itself at most once a day.</param>
    public sealed record PopupEventParam(bool ForceOpen, string Url, bool OneDay);
}
