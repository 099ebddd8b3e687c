using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>Base of the details for timed events: shows when an event opens or closes, and the button to enter it.</summary>
public abstract class MiniGameUI_Opening : Component
{
    const int OPENS = 52008, CLOSES = 52007, LEVEL = 52086;
    const float TICK = 0.5f, ASK_AGAIN = 10;

    /// <summary>The time until the event opens or closes.</summary>
    public Label m_lbTime = null!;

    public Button m_btnStart = null!;

    /// <summary>Shown instead of the start button: the first node while the event is closed, the second while the player's level is too low.</summary>
    public Node m_objStartDisable = null!, m_objEnterLevelLimit = null!;

    public Label m_lbEnterLevelLimit = null!;

    float m_fTick, m_fAsked = ASK_AGAIN;

    /// <summary>The opening period at the last update; null if the event was closed.</summary>
    active_info? m_seenOpen;

    protected abstract int ZoneMetaId { get; }

    protected abstract int StepMetaId { get; }

    protected abstract int LimitLevel { get; }

    /// <summary>Whether to use a ticket that doubles the rewards.</summary>
    protected virtual bool UseTicket => false;

    protected void ShowOpening()
    {
        m_fTick = 0;
        bool tooYoung = DataManager.Instance.Player?.Level < LimitLevel;
        active_info? info = MiniGameManager.Instance.GetActiveInfo(ZoneMetaId);
        bool open = MiniGameManager.IsOpen(info);
        (m_objEnterLevelLimit.Active, m_btnStart.Active, m_objStartDisable.Active) = (tooYoung, open && !tooYoung, !open && !tooYoung);
        m_lbEnterLevelLimit.Text = LocalizeText.Translation(LEVEL, LimitLevel);
        TimeSpan left = info is null ? default : new((open ? info.Close_time : info.Open_time) - TimeManager.ServerTicks);
        // Events that are open all day are sent with a closing time about 24 hours ahead. For them no time is shown.
        m_lbTime.Active = info is not null && !tooYoung && left < TimeSpan.FromHours(12);
        m_lbTime.Text = LocalizeText.Translation(open ? CLOSES : OPENS, UiFormat.Clock(left));
        if (info is null || m_seenOpen?.Close_time <= TimeManager.ServerTicks) AskAgain();
        m_seenOpen = open ? info : null;
    }

    protected override void Update()
    {
        m_fAsked += Clock.Delta;
        if ((m_fTick += Clock.Delta) >= TICK) ShowOpening();
    }

    [Bound]
    protected void OnClickStart() => RunEntry.RequestEntry(StepMetaId, ZoneMetaId, useTicket: UseTicket);

    [Bound]
    void OnClickEventShop() => UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_meta.store_category_e.event_));

    /// <summary>Requests the schedule again when the event has closed, or when all known periods are over.</summary>
    void AskAgain()
    {
        if (m_fAsked < ASK_AGAIN) return;
        m_fAsked = 0;
        NetworkManager.Instance?.cq_dungeon_select_info(AreaType_e.Dungeon);
    }
}
