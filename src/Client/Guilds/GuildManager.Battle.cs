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

// The guild war or territory battle in which the player takes part.
public sealed partial class GuildManager
{
    const float NOTICE_TIME = 2;
    const int STILL_THINKS = 52000517;

    double m_stepEnds;

    /// <summary>Id of the zone of the territory battle that the player has entered; 0 if there is none.</summary>
    int m_nBeaconZone;

    /// <summary>The guild that was asked for an alliance in this battle, and the time until which it can answer.</summary>
    (long Guild, double Until) m_asked;

    /// <summary>Controls the battle's UI; null outside of battles.</summary>
    public GuildWarProcessor? BattleProcessor { get => field.Live(); private set; }

    /// <summary>The territory battle that the player has entered; null if none.</summary>
    public TerritoryBattleSlotInfo? TerritoryBattleSlotInfo => TerritoryBattleSlots.Find(slot => slot.Zone_meta_id == m_nBeaconZone);

    /// <summary>The guilds in the territory battle. Guilds with the same team number are allied.</summary>
    public List<alliance_team_info> ListTeamInfos { get; private set; } = [];

    public Event_Zone_Step_e BattleStep { get; private set; }

    /// <summary>Time left in the current step.</summary>
    public TimeSpan StepLeft => TimeSpan.FromSeconds(Math.Max(0, m_stepEnds - Clock.WallTime));

    /// <summary>Number of the player's team, also if the player has left the guild during the battle; 0 outside of a territory battle.</summary>
    public int MyTerritoryTeamNumber => ListTeamInfos.Find(team => OwnTeam.IsSameSide(new(team.Team_id)))?.Team_no ?? 0;

    /// <summary>The character's current team; while the character is being loaded, the one with which the battle was entered.</summary>
    static TeamId OwnTeam => UnitManager.Instance?.PC?.p_UnitData.TeamId ?? new(Model.OwnTeamID);

    /// <summary>Whether the player leads the guild in the territory battle and may form alliances there.</summary>
    public bool LeadsTerritoryBattle =>
        BattleStep == Event_Zone_Step_e.Started && ListTeamInfos.Find(team => team.Guild_db_id == PCGuildDbId)?.Team_master_unit_id is > 0 and var leader
        && leader == UnitManager.Instance?.PC?.p_UnitData.InstantID;

    /// <summary>Called in each zone: sets up the battle of this zone or, if there is none, clears the data of the last battle.</summary>
    public void InitializeBattle()
    {
        bool fights = DataManager.Instance.Access<Data.World>().IsGuildWar;
        BattleProcessor = RunProcessor.Next(BattleProcessor, fights ? RunKind.Of(DataManager.Instance.Access<Data.World>().ZoneMetaData) : null);
        // After a restart of the client, the player enters the battle's zone without having requested it, so the zone's id is set here.
        m_nBeaconZone = fights ? DataManager.Instance.Access<Data.World>().ZoneMetaData?.Meta_id ?? 0 : 0;
        if (!fights) ForgetBattle();
        else Model.OwnTeamID = UnitManager.Instance?.PC?.p_UnitData.TeamId.Value ?? 0;
        BattleProcessor?.Initialize();
    }

    /// <summary>Enters the battle after the server has accepted the request.</summary>
    public void EnterBattle(sa_guildwar_join answer)
    {
        if (answer.Is_territorywar) m_nBeaconZone = answer.Zone_meta_id;
        else Model.BattleSlotInfo = BattleSlots.Find(slot => slot.Battleslotinfo_db_id == answer.Battleslot_db_id);
        RunEntry.Enter(answer.Zone_meta_id, answer.Zonechannel_id);
    }

    public void EnterTerritoryBattle(sa_territorywar_join answer)
    {
        m_nBeaconZone = answer.Zone_meta_id;
        RunEntry.Enter(answer.Zone_meta_id, answer.Zonechannel_id);
    }

    /// <param name="step">Current step of the war.</param>
    /// <param name="playTime">Time since the step began, in milliseconds.</param>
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

    /// <summary>Sets the step of a territory battle. The server sends no times with it, so they are calculated from the battle's start time.</summary>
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

    /// <summary>Number of remaining gates, and the unit id of the tower; 0 once the tower is destroyed.</summary>
    public (int Gates, int Lamp) TerritoryParts { get; private set; }

    public void SetGatesAndTower(sn_territory_gameinfo_update notice)
    {
        TerritoryParts = (notice.Door_unit_ids?.Count ?? 0, notice.Tower_unit_ids is [var lamp, ..] ? (int)lamp : 0);
        Vector3 place = TowerPosition();
        bool stands = TerritoryParts.Lamp != 0 && place != default;
        if ((stands, place) == (Model.IsActiveGimmick, Model.GimmickPos)) return;
        Model.SetGimmick(TerritoryParts.Lamp, place, stands, 0);
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>Returns the tower's position from its spawner, since the unit itself is often out of range.</summary>
    static Vector3 TowerPosition()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        territory_data? beacon = MetaTable.Instance.All<territory_data>().FirstOrDefault(row => row.Zone_meta_id == world.ZoneMetaID);
        return (beacon?.M_facilities ?? [])
            .Where(part => part.Type == FacilityType.Tower)
            .Select(part => world.GetSpawnerPositionToTargetID(world.ZoneMetaID, part.Unit_meta_id).AsVector3())
            .FirstOrDefault(place => place != default);
    }

    public bool IsTerritoryAllience(long myTeamId, long otherTeamId) => ListTeamInfos.Find(team => team.Team_id == myTeamId) is { } mine
        && ListTeamInfos.Find(team => team.Team_id == otherTeamId)?.Team_no == mine.Team_no;

    public void SetTerritoryTeamInfos(List<alliance_team_info> teams) => ListTeamInfos = teams;

    /// <summary>Returns the data of a guild in the same territory battle; null if it doesn't take part.</summary>
    public battle_slot_guild_info? GetTerritoryGuildInfoFromDbId(long guildDbId) =>
        TerritoryBattleSlotInfo is not { } slot ? null : slot.Defend_guild_info?.Guild_info?.Db_id == guildDbId ? slot.Defend_guild_info
            : slot.Attack_guild_infos?.Find(side => side.Guild_info?.Db_id == guildDbId);

    /// <summary>Asks another guild in the territory battle to become allies.</summary>
    public void AskForTerritoryAlly(alliance_team_info team)
    {
        m_asked = (team.Guild_db_id, Clock.WallTime + GuildWarSchedule.TruceSeconds);
        NetworkManager.Instance?.cq_territory_alliance(team.Team_no, true);
    }

    public void EndAsking() => m_asked = default;

    /// <summary>Whether the player has asked this guild for an alliance and the guild can still answer.</summary>
    public bool IsAsked(long guild) => m_asked.Guild == guild && Clock.WallTime < m_asked.Until;

    /// <summary>The reason why the player can't ask another guild for an alliance now; empty if that is possible.</summary>
    public string TerritoryAllyProblem => m_asked.Guild == 0 || !IsAsked(m_asked.Guild) ? ""
        : LocalizeText.Translation(STILL_THINKS, Label.Escape(GetTerritoryGuildInfoFromDbId(m_asked.Guild)?.Guild_info?.Name ?? ""));

    /// <summary>Shows a notice about the war. The text may contain colour codes for the names of both sides.</summary>
    /// <param name="isOver">If set, the notice stays until this returns true or another notice follows.</param>
    public static void ShowWarNotice(string text, bool isLoud, Func<bool>? isOver = null) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = isLoud ? InGameNoticeUI.eNOTICE_TYPE.Guildwar_System : InGameNoticeUI.eNOTICE_TYPE.Guildwar_Normal, Notice1 = text,
        Duration = isOver is null ? NOTICE_TIME : -1, IsOver = isOver, UsingBBCode = true,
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
        if (PCGuildDbId == 0) TerritoryBattleSlots = [];
        Model.ForgetSides();
        ListTeamInfos = [];
    }
}
