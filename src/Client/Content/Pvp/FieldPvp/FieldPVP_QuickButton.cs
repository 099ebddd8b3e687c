using Ardo.Badges;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Content;

/// <summary>
/// The button for PK zones on the main screen. It also triggers the notice for the present zone, and requests the schedule again after each opening or closing.
/// </summary>
public sealed class FieldPVP_QuickButton : Component
{
    const long BADGE = 1;
    const double ANNOUNCED_BEFORE = 600, NEVER_SOONER = 1;

    public Button m_btnFieldPvp = null!;

    /// <summary>Lit while any PK zone is open.</summary>
    public Node m_objOn = null!;

    readonly MessageSubscriptions m_messages = new();

    Routine? m_coNotice, m_coRefresh;

    static FieldPvpSchedule Schedule => DataManager.Instance.Access<FieldPvpSchedule>();

    protected override void OnCreated()
    {
        m_messages.On<Message.FieldPVPAreaList>(_ => OnFieldPVPAreaList());
        OnFieldPVPAreaList();
        // The schedule is requested at each change of zone. If the feature is unlocked between two changes of zone, the schedule is requested here.
        Watch(() => DataManager.Instance.Access<Data.World>().IsFieldOrTown && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.field_pvp),
            open =>
        {
            if (open && GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE } && !Schedule.IsExistFieldPvpEvent())
                NetworkManager.Instance?.cq_pkzone_info();
        });
    }

    protected override void OnDestroyed() => m_messages.Release();

    [Bound]
    void OnClick_FieldPVP() => UIManager.Instance?.Open(eUI_TYPE.FieldPVPListPopup);

    void OnFieldPVPAreaList()
    {
        m_coNotice?.Stop();
        m_coRefresh?.Stop();
        Data.World world = DataManager.Instance.Access<Data.World>();
        BadgeManager.Instance.RemoveBadge(eBadgeType.MenuFieldPVPActive, BADGE);
        m_btnFieldPvp.Active = world.IsFieldOrTown && Schedule.IsExistFieldPvpEvent();
        if (!m_btnFieldPvp.Active) return;
        m_objOn.Active = Schedule.getFieldPvpActiveInfos!.Any(item => item.IsOpened(TimeManager.ServerTicks));
        if (m_objOn.Active) BadgeManager.Instance.AddBadgeData(eBadgeType.MenuFieldPVPActive, BADGE);
        Announce(Schedule.GetZoneFieldPVP(world.ZoneMetaID));
        long next = Schedule.GetNearestTime(out _);
        if (next > 0) m_coRefresh = After((float)Math.Max(NEVER_SOONER, SecondsTo(next)), () => NetworkManager.Instance?.cq_pkzone_info(), realTime: true);
    }

    /// <summary>Shows the notice ten minutes before the present zone opens, or at once if less time is left. Hides it in other zones.</summary>
    void Announce(FieldPvpItemData? item)
    {
        double wait = item?.getNearestActiveInfo is { } info ? SecondsTo(info.Open_time) - ANNOUNCED_BEFORE : 0;
        MessageSender.Instance.FieldPVPAreaNotice(wait > 0 ? null : item);
        if (wait > 0) m_coNotice = After((float)wait, () => MessageSender.Instance.FieldPVPAreaNotice(item), realTime: true);
    }

    static double SecondsTo(long ticks) => TimeSpan.FromTicks(ticks - TimeManager.ServerTicks).TotalSeconds;
}
