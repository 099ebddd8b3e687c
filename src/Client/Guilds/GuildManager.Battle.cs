using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using ardo_msg_territory;
using territory_meta;

namespace Ardo.Guilds;

// The battle that the player is in.
public sealed partial class GuildManager
{
    const float NOTICE_TIME = 2;
    const int STILL_THINKS = 52000517;

    double m_stepEnds;

    /// <summary>The beacon that the player has entered; 0 for none.</summary>
    int m_nBeaconZone;

    /// <summary>Whom the player has asked to fight at his side, and until when that guild may answer.</summary>
    (long Guild, double Until) m_asked;

    /// <summary>Leads the battle's screen; none outside of battles.</summary>
    public GuildWarProcessor? BattleProcessor { get => field.Live(); private set; }

    /// <summary>The fight for a beacon that the player has entered.</summary>
    public TerritoryBattleSlotInfo? TerritoryBattleSlotInfo => TerritoryBattleSlots.Find(slot => slot.Zone_meta_id == m_nBeaconZone);

    /// <summary>Who fights for the beacon. Those of one number are allied.</summary>
    public List<alliance_team_info> ListTeamInfos { get; private set; } = [];

    public Event_Zone_Step_e BattleStep { get; private set; }

    /// <summary>Until the present step is over.</summary>
    public TimeSpan StepLeft => TimeSpan.FromSeconds(Math.Max(0, m_stepEnds - Clock.WallTime));

    /// <summary>The number of the player's own team; 0 outside of a fight for a beacon.</summary>
    public int MyTerritoryTeamNumber => ListTeamInfos.Find(team => team.Guild_db_id == PCGuildDbId)?.Team_no ?? 0;

    /// <summary>Whoever leads the guild at a beacon may speak for it.</summary>
    public bool LeadsAtBeacon =>
        BattleStep == Event_Zone_Step_e.Started && ListTeamInfos.Find(team => team.Guild_db_id == PCGuildDbId)?.Team_master_unit_id is > 0 and var leader
        && leader == UnitManager.Instance?.PC?.p_UnitData.InstantID;

    /// <summary>With each zone: a battle begins, or the last one is over.</summary>
    public void InitializeBattle()
    {
        bool fights = DataManager.Instance.Access<Data.World>().IsGuildWar;
        BattleProcessor = RunProcessor.Next(BattleProcessor, fights ? RunKind.Of(DataManager.Instance.Access<Data.World>().ZoneMetaData) : null);
        // Whoever had to start anew is there without having asked.
        m_nBeaconZone = fights ? DataManager.Instance.Access<Data.World>().ZoneMetaData?.Meta_id ?? 0 : 0;
        if (!fights) ForgetBattle();
        else Model.BlueTeamID = UnitManager.Instance?.PC?.p_UnitData.TeamId.Value ?? 0;
        BattleProcessor?.Initialize();
    }

    /// <summary>The server has opened the ground to the player.</summary>
    public void EnterBattle(sa_guildwar_join answer)
    {
        if (answer.Is_territorywar) m_nBeaconZone = answer.Zone_meta_id;
        else Model.BattleSlotInfo = BattleSlots.Find(slot => slot.Battleslotinfo_db_id == answer.Battleslot_db_id);
        RunEntry.Enter(answer.Zone_meta_id, answer.Zonechannel_id);
    }

    public void EnterBeacon(sa_territorywar_join answer)
    {
        m_nBeaconZone = answer.Zone_meta_id;
        RunEntry.Enter(answer.Zone_meta_id, answer.Zonechannel_id);
    }

    /// <param name="step">How far the war is.</param>
    /// <param name="playTime">How long that has gone on, in milliseconds.</param>
    public void UpdateWarTime(Event_Zone_Step_e step, int playTime)
    {
        int time = step switch
        {
            Event_Zone_Step_e.Wait => GuildLookups.BattleMeta?.Time_wait ?? 0,
            Event_Zone_Step_e.CountDown => GuildLookups.BattleMeta?.Time_countdown ?? 0,
            Event_Zone_Step_e.Started => GuildLookups.BattleMeta?.Time_play ?? 0,
            _ => 0,
        };
        m_stepEnds = Clock.WallTime + ((time - playTime) * 0.001);
        SetStep(step);
    }

    /// <summary>Beacons only say how far they are; when it was to begin stands in the slot.</summary>
    public void SetTerritoryStep(Event_Zone_Step_e step)
    {
        if (step == Event_Zone_Step_e.Wait && TerritoryBattleSlotInfo is { } slot)
            m_stepEnds = Clock.WallTime + TimeManager.GetRemainTimeSpan(new(slot.Start_time)).TotalSeconds;
        else if (step == Event_Zone_Step_e.CountDown && BattleStep != step)
            m_stepEnds = Clock.WallTime + ((GuildLookups.BattleMeta?.Time_countdown ?? 0) * 0.001);
        else if (step == Event_Zone_Step_e.Started && TerritoryBattleSlotInfo is { } fight)
        {
            int time = (GuildLookups.BattleMeta?.Time_countdown ?? 0) + (GuildLookups.BattleMeta?.Time_play ?? 0);
            DateTime ends = new DateTime(fight.Start_time).AddMilliseconds(time);
            m_stepEnds = Clock.WallTime + TimeManager.GetRemainTimeSpan(ends).TotalSeconds;
        }
        SetStep(step);
    }

    /// <summary>What still stands of a beacon: its gates, and its lamp.</summary>
    public (int Gates, int Lamp) TerritoryParts { get; private set; }

    public void SetTerritoryParts(sn_territory_gameinfo_update notice)
    {
        TerritoryParts = (notice.Door_unit_ids?.Count ?? 0, notice.Tower_unit_ids is [var lamp, ..] ? (int)lamp : 0);
        Vector3 place = PlaceOfLamp();
        bool stands = TerritoryParts.Lamp != 0 && place != default;
        if ((stands, place) == (Model.IsActiveGimmick, Model.GimmickPos)) return;
        Model.SetGimmick(TerritoryParts.Lamp, place, stands, 0);
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>Its spawner's place: the lamp itself is often too far away to be known.</summary>
    static Vector3 PlaceOfLamp()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        territory_data? beacon = MetaTable.Instance.All<territory_data>().FirstOrDefault(row => row.Zone_meta_id == world.ZoneMetaID);
        return (beacon?.M_facilities ?? [])
            .Where(part => part.Type == FacilityType.Tower)
            .Select(part => world.GetSpawnerPositionToTargetID(world.ZoneMetaID, part.Unit_meta_id).AsVector3())
            .FirstOrDefault(place => place != default);
    }

    public void SetTerritoryTeamInfos(List<alliance_team_info> teams) => ListTeamInfos = teams;

    /// <summary>What is known of a guild that fights for the same beacon.</summary>
    public battle_slot_guild_info? GetTerritoryGuildInfoFromDbId(long guildDbId) =>
        TerritoryBattleSlotInfo is not { } slot ? null : slot.Defend_guild_info?.Guild_info?.Db_id == guildDbId ? slot.Defend_guild_info
            : slot.Attack_guild_infos?.Find(side => side.Guild_info?.Db_id == guildDbId);

    /// <summary>Asks another guild at the beacon to fight at the player's side.</summary>
    public void AskForTruce(alliance_team_info team)
    {
        m_asked = (team.Guild_db_id, Clock.WallTime + GuildWarSchedule.TruceSeconds);
        NetworkManager.Instance?.cq_territory_alliance(team.Team_no, true);
    }

    public void EndAsking() => m_asked = default;

    /// <summary>It may still answer.</summary>
    public bool IsAsked(long guild) => m_asked.Guild == guild && Clock.WallTime < m_asked.Until;

    /// <summary>Why no other guild can be asked now; "" when one can.</summary>
    public string WhyNotAsk => m_asked.Guild == 0 || !IsAsked(m_asked.Guild) ? ""
        : LocalizeText.Translation(STILL_THINKS, Label.Escape(GetTerritoryGuildInfoFromDbId(m_asked.Guild)?.Guild_info?.Name ?? ""));

    /// <summary>Names carry the colours of their sides.</summary>
    public static void ShowWarNotice(string text, bool isLoud) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = isLoud ? InGameNoticeUI.eNOTICE_TYPE.Guildwar_System : InGameNoticeUI.eNOTICE_TYPE.Guildwar_Normal, Notice1 = text,
        Duration = NOTICE_TIME, UsingBBCode = true,
    });

    void SetStep(Event_Zone_Step_e step)
    {
        if (step == BattleStep) return;
        BattleStep = step;
        BattleProcessor?.UpdateBattle(step);
        MessageSender.Instance.GuildWarUpdateStep(step);
    }

    void ForgetBattle()
    {
        (BattleStep, m_stepEnds, m_asked) = (default, 0, default);
        Model.ForgetSides();
        ListTeamInfos = [];
    }
}
