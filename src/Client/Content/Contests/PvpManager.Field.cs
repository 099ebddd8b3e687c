/*
 * Keeps the field PvP events, one item for each zone, and answers where and when they run.
 * SetFieldPvpActiveInfo replaces the whole list, then announces it and refreshes the popup. The
 * queries read that list and treat null, its state before the first message, as no events. Times
 * are compared with the server's ticks.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_area;

namespace Ardo.Content;

// Where and when collars are up.
public sealed partial class PvpManager
{
    const int EVERYBODY_FIGHTS = 901022460, NOBODY_SHOWN = 901022461;

    List<FieldPvpItemData>? m_listFieldPvpActiveInfo;

    /// <summary>Places where it goes on stand first.</summary>
    public IReadOnlyList<FieldPvpItemData>? getFieldPvpActiveInfos => m_listFieldPvpActiveInfo;

    public void SetFieldPvpActiveInfo(List<pkzone_active_info> infos)
    {
        long now = TimeManager.ServerTicks;
        List<FieldPvpItemData> items = [];
        foreach (pkzone_active_info info in infos)
        {
            // Several entries can name the same zone; merging them lets a search by zone find
            // everything in one item.
            if (items.Find(item => item.zoneMetaId == info.Event_zone_meta_id) is { } known) known.Merge(info);
            else items.Add(FieldPvpItemData.Create(info));
        }
        // The order is settled on arrival: an event that opens later doesn't move up until the
        // list is set again.
        m_listFieldPvpActiveInfo = [.. items.OrderByDescending(item => item.IsOpened(now)).ThenBy(item => item.zoneMetaId)];
        MessageSender.Instance.FieldPVPAreaList();
        UIManager.Instance?.Refresh(eUI_TYPE.FieldPVPListPopup);
        // Asks without the notice, so that only the hint about hidden players appears.
        if (IsPlayFieldPvpEvent(bWithNotice: false) && DataManager.Instance.Access<SystemOption>().GraphicOptionState.SelectPlayerLimitCount == 0)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOBODY_SHOWN));
    }

    public FieldPvpItemData? GetZoneFieldPVP(int zoneMetaId) => m_listFieldPvpActiveInfo?.Find(item => item.zoneMetaId == zoneMetaId);

    public bool IsExistFieldPvpEvent() => m_listFieldPvpActiveInfo is { Count: > 0 };

    /// <summary>Whether it goes on where the player is; then other things between players have to wait.</summary>
    public bool IsPlayFieldPvpEvent(bool bWithNotice)
    {
        // A zone without an event gives null, which also counts as not running.
        if (GetZoneFieldPVP(DataManager.Instance.Access<Data.World>().ZoneMetaID)?.IsOpened(TimeManager.ServerTicks) != true) return false;
        if (bWithNotice) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(EVERYBODY_FIGHTS));
        return true;
    }

    /// <summary>When something begins or ends next, anywhere; 0 for never.</summary>
    public long GetNearestTime(out bool bOpenTime)
    {
        long now = TimeManager.ServerTicks;
        long opens = Next(item => item.getNearestOpenTime), closes = Next(item => item.getNearestCloseTime);
        // If now is 100, the next opening 150 and the next closing 120, the result is 120 and
        // bOpenTime is false.
        bOpenTime = opens > 0 && opens < closes;
        return bOpenTime ? opens : closes;

        // DefaultIfEmpty supplies a 0 if no later time is left, since Min would throw on an empty
        // sequence.
        long Next(Func<FieldPvpItemData, long> time) => (m_listFieldPvpActiveInfo ?? []).Select(time).Where(next => next > now).DefaultIfEmpty().Min();
    }
}
