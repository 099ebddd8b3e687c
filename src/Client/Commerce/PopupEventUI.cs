using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Commerce;

/// <summary>The page of the season's event: what it is, and how long it lasts.</summary>
public sealed class PopupEventUI : UIBase2D, IUIParam<PopupEventUI.PopupEventParam>
{
    const int UNTIL = 82071;

    public StoreHotAndNewBanner m_banner = null!;
    public Label m_lbUntil = null!;

    /// <summary>Shown while no event runs.</summary>
    public Node m_objEmpty = null!;

    /// <summary>Leads to the page that the platform has about it.</summary>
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
        // It ends with the last day, not with the first moment after it.
        m_lbUntil.Text = StoreManager.TimeOf(now.end_date) is { } end ? LocalizeText.Translation(UNTIL, UiFormat.Day(end.AddSeconds(-1))) : "";
    }

    /// <summary>What the days of an event bring lies with all other presents.</summary>
    [Bound]
    void OnClickPresents()
    {
        SelfClose();
        MenuManager.MenuOpen(DisplayUIType_e.AccessReward);
    }

    [Bound]
    void OnClickMore() => ServiceManager.Instance.GetServiceProvider().GetNotification().GoURL(UIManager.GetMenuTitle(GetUIType()), m_strUrl);

    /// <param name="ForceOpen">The player himself has asked for it.</param>
    /// <param name="Url">More about it in the web; empty for nothing.</param>
    /// <param name="OneDay">Once a day is enough for who hasn't asked.</param>
    public sealed record PopupEventParam(bool ForceOpen, string Url, bool OneDay);
}
