using Ardo.Data;
using Ardo.World;
using ardo_msg_minigame;
using funkyfunky_meta;
using minigame_meta;

namespace Ardo.Content;

// The dancers: their positions, animations and results.
public sealed partial class FunkyFunkyGameProcessor
{
    const string FAIL = "funkydance_2_fail";

    /// <summary>Seconds to wait for the results of a round before the following dance starts, because each dancer's animation depends on his result.</summary>
    const float NEWS = 0.5f;

    /// <summary>Whether the dancers are at the front, in the order of their ranks.</summary>
    bool m_bChanged;

    List<DanceTimePosInfo> m_danceTimePositionList = [];

    public override void SetMemberInfos(sn_minigame_member_infos infos)
    {
        List<FunkyFunkyUser> before = m_listUser;
        m_listUser = [.. (infos.Member_infos ?? []).Select(member => before.Find(user => user.UnitId == member.Unit_id) ?? new(member.Unit_id))];
        foreach (FunkyFunkyUser user in m_listUser) LoadAnimation(user);
        SetMemberRankInfo(
            new()
            {
                Rank_infos = [.. m_listUser.Select(user => new minigame_player_rank_info { Unit_id = user.UnitId, Rank = user.Rank, Point = user.Score })],
            });
    }

    public override void SetMemberRankInfo(sn_minigame_rank_infos infos)
    {
        foreach (FunkyFunkyUser user in m_listUser)
        {
            if (infos.Rank_infos?.Find(info => info.Unit_id == user.UnitId) is not { } info) continue;
            user.Take(info, DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Points);
            if (m_nowNoteGroup is not null && UnitManager.Instance?.IsPc(user.UnitId) != true)
                m_floor.Live()?.Show(user.NotePos, user.Point != MiniPointType_e.bad);
        }
        ShowRanks();
    }

    void ShowRanks()
    {
        List<minigame_player_rank_info> ranked = FunkyFunkyScoring.Rank(
            m_listUser.Select(user => user.minigame_Player_Rank_Info).OfType<minigame_player_rank_info>());
        foreach (FunkyFunkyUser user in m_listUser)
            if (user.minigame_Player_Rank_Info is { } info) user.Rank = info.Rank;
        // Leaves out dancers without a unit, such as disconnected players.
        MessageSender.Instance.FunkyFunkyRankUpdate(new() { Rank_infos = ranked.FindAll(info => UnitManager.Instance?.GetUnit(info.Unit_id) is not null) });
    }

    void OnLoadCompleteOtherPC(int instanceId)
    {
        if (m_listUser.Find(user => user.UnitId == instanceId) is not { } user) return;
        LoadAnimation(user);
        // The ranking leaves out dancers without a unit, so it has to be updated now.
        ShowRanks();
    }

    /// <summary>Loads a dancer's animations, once for each model, as soon as the model and the dance are known.</summary>
    void LoadAnimation(FunkyFunkyUser user)
    {
        if (m_funckyMeta is not { } dance || user.Unit is not { } unit || user.animation is not { } player || user.Figure == player) return;
        user.Figure = player;
        // The model may load late, so the position is stored now. Otherwise the dancer would be moved to the wrong place.
        user.NotePos = unit.Node.Position;
        string?[] names = [FAIL, dance.Start_anim, .. (dance.NoteGroups ?? []).SelectMany(group => new[] { group.Funkyfunky_ani, group.First_place_dance })];
        unit.p_UnitAnimation.DynamicLoadAni(names.OfType<string>().Where(name => name.Length > 0 && player[name] is null).Distinct());
        foreach (ClipState state in player.States) state.Speed = (float)dance.Ani_speed;
        player.Play(dance.Start_anim ?? "");
    }

    void Dance(noteGroup group)
    {
        MessageSender.Instance.FunkyFunkyNote(null!, group.Wait_time, false);
        bool isSpecial = group.State == state_e.SpecialDanceTime;
        if (group.State != state_e.Dance) MessageSender.Instance.FunkyFunkyNote(null!, group.Wait_time, true);
        StartRoutine(coSetDance(group, group.State == state_e.Dance && !m_bChanged ? NEWS : 0));
        UpdateDancePosition(group);
        ChangeUserPosition(isSpecial);
    }

    IEnumerator coSetDance(noteGroup group, float wait)
    {
        for (float waited = Clock.Delta; waited < wait && m_listUser.Exists(user => !user.bUpdateScore); waited += Clock.Delta) yield return null;
        foreach (FunkyFunkyUser user in m_listUser) SetUserAnimation(user, group);
        Show(group);
    }

    static void SetUserAnimation(FunkyFunkyUser user, noteGroup group)
    {
        if (string.IsNullOrEmpty(group.Funkyfunky_ani)) return;
        bool isSpecial = group.State == state_e.SpecialDanceTime;
        string? clip = isSpecial && user.Rank == 1 ? group.First_place_dance
            : isSpecial || user.Point != MiniPointType_e.bad ? group.Funkyfunky_ani
            : Config.funky_fail_ani;
        PlayAnimation(user, clip ?? "");
    }

    static void PlayAnimation(FunkyFunkyUser user, string clip)
    {
        if (user.animation is not { } player) return;
        if (player[clip] is null) user.Unit?.p_UnitAnimation.DynamicLoadAni([clip]);
        player[clip]?.Time = 0;
        player.CrossFade(clip, 0.15f);
        user.Point = MiniPointType_e.bad;
    }

    void UpdateNotePosition()
    {
        foreach (FunkyFunkyUser user in m_listUser)
            if (user.Unit is { } unit) user.NotePos = unit.Node.Position;
    }

    void UpdateDancePosition(noteGroup group)
    {
        if (group.DancePositions is not { Count: > 0 } places) return;
        m_danceTimePositionList = [.. places.Select(place => new DanceTimePosInfo(new((float)place.X, (float)place.Y, (float)place.Z), (float)place._angle))];
        foreach (FunkyFunkyUser user in m_listUser)
            user.DanceTimePos = m_danceTimePositionList[Math.Clamp(user.Rank - 1, 0, m_danceTimePositionList.Count - 1)].pos;
    }

    /// <summary>Moves all dancers to the front or back to their spots. Does nothing if they are there already.</summary>
    void ChangeUserPosition(bool isSpecial)
    {
        if (m_bChanged == isSpecial) return;
        m_bChanged = isSpecial;
        foreach (FunkyFunkyUser user in m_listUser)
            StartRoutine(isSpecial ? coUpdatePosition(user, user.NotePos, user.DanceTimePos) : coUpdatePosition(user, user.DanceTimePos, user.NotePos));
    }

    static IEnumerator coUpdatePosition(FunkyFunkyUser user, Vector3 from, Vector3 to)
    {
        if (user.Unit is not { } unit) yield break;
        float time = Math.Max(Config.funky_pos_move_time * 0.001f, Clock.Delta);
        for (float t = 0; t < 1 && unit.Live() is not null;)
        {
            t = Math.Min(1, t + (Clock.Delta / time));
            unit.Node.Position = Vector3.Lerp(from, to, t);
            yield return null;
        }
    }

    readonly record struct DanceTimePosInfo(Vector3 pos, float angle);
}
