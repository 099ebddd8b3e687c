using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_define_guild;
using ardo_msg_define;
using ardo_msg_dungeon;

namespace Ardo.Content;

// The running colosseum match, and the schedule of matches.
public sealed partial class PvpManager
{
    const int SOMEBODY_CAME = 30156, SOMETHING_CAME = 30157;

    readonly Dictionary<int, PlayerView.Param> m_dicCachePlayerViewParam = [];

    List<active_info> m_listActiveInfo = [];

    /// <summary>The processor of the running match; null for none.</summary>
    public PvpProcessor? Processor { get => field.Live(); private set; }

    /// <summary>Server time in ticks at which the match began for the player.</summary>
    public long JoinTime { get; private set; }

    /// <summary>
    /// Creates the processor for a type of match, in place of the previous processor. Does nothing while the result of a match is still shown.
    /// </summary>
    public void SetPvpType(GuildWarType_e type)
    {
        if (Processor is { IsOver: true, IsExitPvpMode: false }) return;
        // The same channel means that the match goes on after a reconnect, so the player's score is kept.
        PvpProcessor.PlayerScore? score = Processor?.Channel == DataManager.Instance.Access<Data.World>().ZoneChannelID ? Processor.GetPlayerScore : null;
        Release();
        Processor = RunProcessor.Next<PvpProcessor>(null, ColosseumKind.Of(type));
        Processor?.Initialize();
        if (score is not null) Processor?.Resume(score);
    }

    public void SetJoinTime() => JoinTime = TimeManager.ServerTicks;

    public void SetColosseumActiveInfo(List<active_info> listActiveInfo)
    {
        if (listActiveInfo.Count == 0) InGameNoticeUI.ShowFeedbackMessage("No Colosseum Data");
        m_listActiveInfo = [.. listActiveInfo.Where(info => info.Close_time >= TimeManager.ServerTicks).OrderBy(info => info.Open_time)];
        MessageSender.Instance.ColosseumReceiveActiveInfo();
    }

    public active_info? GetActiveInfo(int nZoneMetaId) => m_listActiveInfo.Find(info => info.Event_zone_meta_id == nZoneMetaId);

    public static void UpdateRecord(colosseum_record record) => MessageSender.Instance.ColosseumRecordInfo(record);

    public static void OnSpawn(int spawnId)
    {
        if (UnitManager.Instance?.GetUnit(spawnId)?.p_UnitData.UnitMetaData is { } unit)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(unit.UnitType == unit_meta.UnitType_e.Gimmick ? SOMETHING_CAME : SOMEBODY_CAME));
    }

    /// <summary>Stores the appearance of all players, because some may have left before the winners are shown.</summary>
    public void SetPlayerViewParamTeam()
    {
        foreach (UnitController unit in UnitManager.Instance?.GetAllUnitList() ?? [])
            if (PlayerView.GetPlayerViewParam(unit.p_UnitData.InstantID, bLsyerSet: false) is { } look)
                m_dicCachePlayerViewParam[unit.p_UnitData.InstantID] = look;
    }

    public IEnumerable<KeyValuePair<int, PlayerView.Param>> GetIterCachePlayerViewParam() => m_dicCachePlayerViewParam;

    public bool GetPlayerViewParam(int nInstanceId, out PlayerView.Param param) => m_dicCachePlayerViewParam.TryGetValue(nInstanceId, out param!);

    partial void ReleaseMatch()
    {
        Processor?.End();
        Processor = null;
        m_dicCachePlayerViewParam.Clear();
    }
}
