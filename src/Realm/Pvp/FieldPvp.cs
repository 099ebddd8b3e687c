using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_msg_field_pvp;

namespace Ardo.Realm.Pvp;

/// <summary>Duels outside the colosseum. Nobody dies in them, and health and cool-downs are restored afterwards.</summary>
public sealed class FieldPvp(GameServer server) : IFeature
{
    /// <summary>
    /// How long a challenge waits for an answer, and how long a bot takes to accept. A challenged player's client declines by itself a little earlier.
    /// </summary>
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(18), s_thought = TimeSpan.FromSeconds(2);

    readonly RollbackList<Duel> m_duels = [];
    int m_lastSide;

    Wire.GameConstants.Field_Pvp Rules => server.Data.Config.field_pvp;

    public void Register(RequestHandlers handlers)
    {
        handlers.OnContact<cq_field_pvp_ask>(Ask);
        handlers.On<cq_field_pvp_accept>((player, _) => Answer(player, true));
        handlers.On<cq_field_pvp_reject>((player, _) => Answer(player, false));
        handlers.On<cq_field_pvp_ask_cancel>(TakeBack);
        server.Ticked += Watch;
    }

    /// <summary>Whether the character is in a duel, or has challenged somebody or been challenged.</summary>
    public bool IsBusy(Avatar avatar) => m_duels.Exists(duel => duel.Has(avatar));

    /// <summary>Whether the character's duel is in its countdown or being fought.</summary>
    internal bool Fights(Avatar avatar) => m_duels.Exists(duel => duel.IsOn && duel.Has(avatar));

    void Ask(Player player, cq_field_pvp_ask request)
    {
        Avatar? asker = player.Avatar, asked = asker?.Zone.Find(request.Defender_instant_id) as Avatar;
        // If two players challenge each other, the second challenge accepts the first.
        if (asker is not null && m_duels.Find(duel => duel.Challenger == asked && duel.Defender == asker) is { IsOn: false, Question: { } same })
        {
            same.Answer(asker.Character, true);
            return;
        }
        // The player's last challenge was accepted at the same moment. A refusal would make the client forget the duel that begins.
        if (asker is not null && Fights(asker))
            return;
        if (player.Refuse<sa_field_pvp_ask>(asker is null || asked is null ? ResultCode_e.FIELD_PVP_UNIT_IS_NOT_FOUND : ProblemOf(asker, asked)))
            return;
        // Challenging somebody ends the player's dialogue with an NPC.
        asker!.Dialogue.End();
        Duel duel = new(asker, asked!);
        duel.Question = server.Scheduler.Ask<bool>([asked!.Character], s_patience, answers => Begin(duel, answers.GetValueOrDefault(asked.Character.Id)));
        m_duels.Add(duel);
        Tell(duel, new sa_field_pvp_ask { Challenger_instant_id = asker.Id, Defender_instant_id = asked.Id });
        // Bots always accept.
        if (asked.Player.IsBot)
            server.Scheduler.After(s_thought, () => duel.Question.Answer(asked.Character, true));
    }

    ResultCode_e? ProblemOf(Avatar asker, Avatar asked) =>
        asker == asked || !asked.IsReady || asked.IsDead || asker.IsDead ? ResultCode_e.FIELD_PVP_UNIT_IS_NOT_FOUND
        : !asker.Zone.Row.Pvp || asker.Side != 0 || asked.Side != 0 ? ResultCode_e.FIELD_PVP_NOT_USE
        : !MayDuel(asker) || !MayDuel(asked) || IsBusy(asker) || IsBusy(asked) || asked.IsInDialogue ? ResultCode_e.FIELD_PVP_UNIT_IS_NOT_READY
        : asker.Position.DistanceTo(asked.Position) > Rules.ask_distance ? ResultCode_e.FIELD_PVP_ASK_DISTANCE
        : !InvitationSettings.Allows(asked.Character, asker.Character, invitationSettings => invitationSettings.Duel) ? ResultCode_e.FIELD_PVP_OPTION_DENY
        : null;

    /// <summary>Whether the character has unlocked duels. New players can't be challenged.</summary>
    bool MayDuel(Avatar avatar) => avatar.Player.IsBot || server.Data.IsOpen(DisplayUIType_e.Colosseum_Duel, avatar.Character);

    void Answer(Player player, bool accepts)
    {
        if (m_duels.Find(duel => duel.Defender == player.Avatar)?.Question?.Answer(player.Session!.Character!, accepts) != true)
            player.Refuse<sa_field_pvp_start>(ResultCode_e.FIELD_PVP_UNIT_IS_NOT_FOUND);
    }

    void TakeBack(Player player, cq_field_pvp_ask_cancel request)
    {
        if (m_duels.Find(duel => duel.Challenger == player.Avatar && !duel.IsOn) is not { } duel)
            return;
        m_duels.Remove(duel);
        duel.Question!.Drop(duel.Defender.Character);
        duel.Defender.Player.Refuse<sa_field_pvp_cancel>(ResultCode_e.FIELD_PVP_ASK_CANCEL);
        // The client may have shown the challenge again, if it was taken back before its confirmation arrived.
        player.Send(new sa_field_pvp_cancel());
    }

    void Begin(Duel duel, bool accepts)
    {
        if (!m_duels.Contains(duel))
            return;
        if (!accepts || !IsThere(duel.Challenger) || !IsThere(duel.Defender))
        {
            m_duels.Remove(duel);
            // The challenger has left or died, so the challenged player's client is told that the challenge was withdrawn.
            if (!IsThere(duel.Challenger))
                duel.Defender.Player.Refuse<sa_field_pvp_cancel>(ResultCode_e.FIELD_PVP_ASK_CANCEL);
            // The challenged player has left or died. That player's client only has to close the question.
            else if (!IsThere(duel.Defender))
                duel.Defender.Player.Send(new sa_field_pvp_cancel());
            duel.Challenger.Player.Refuse<sa_field_pvp_cancel>(accepts ? ResultCode_e.FIELD_PVP_UNIT_IS_NOT_FOUND : ResultCode_e.FIELD_PVP_REJECT);
            return;
        }
        if (duel.Challenger.IsInDialogue || duel.Defender.IsInDialogue)
        {
            m_duels.Remove(duel);
            duel.Challenger.Player.Refuse<sa_field_pvp_cancel>(ResultCode_e.FIELD_PVP_UNIT_IS_NOT_READY);
            duel.Defender.Player.Refuse<sa_field_pvp_cancel>(ResultCode_e.FIELD_PVP_UNIT_IS_NOT_READY);
            return;
        }
        duel.IsOn = true;
        duel.Centre = duel.Challenger.Position.Towards(duel.Defender.Position, duel.Challenger.Position.DistanceTo(duel.Defender.Position) / 2);
        // Sent only to the two fighters, since a client that gets this message blocks movement until the countdown is over.
        Tell(duel, new sa_field_pvp_countdown
        {
            Challenger_instant_id = duel.Challenger.Id, Defender_instant_id = duel.Defender.Id, Match_x = duel.Centre.X, Match_y = duel.Centre.Y,
            Match_z = duel.Centre.Z,
        });
        server.Scheduler.After(TimeSpan.FromSeconds(Rules.countdown_time), () => Start(duel));
    }

    void Start(Duel duel)
    {
        if (!m_duels.Contains(duel))
            return;
        long side = TeamId.Duel(1 + (++m_lastSide % ((1 << 28) - 1)));
        duel.Health = (duel.Challenger.Hp, duel.Defender.Hp);
        duel.Ends = server.AwakeTime + TimeSpan.FromSeconds(Rules.match_time);
        foreach (Avatar one in (Avatar[])[duel.Challenger, duel.Defender])
        {
            (one.OnDefeat, one.DefeatedOnlyBy, one.DamageByOthers) = (() => End(duel, duel.OtherOf(one)), duel.OtherOf(one), 0);
            // The clients also reset all cool-downs now, and restore the old ones after the duel.
            duel.Waits[one] = one.Limits.ClearCoolTimes();
            one.TakeSide(side);
        }
        Tell(duel, new sa_field_pvp_start { Challenger_instant_id = duel.Challenger.Id, Defender_instant_id = duel.Defender.Id });
    }

    void Watch()
    {
        for (int i = m_duels.Count - 1; i >= 0; i--)
        {
            Duel duel = m_duels[i];
            bool challenger = Stands(duel, duel.Challenger), defender = Stands(duel, duel.Defender);
            if (!duel.IsOn && !(challenger && defender))
                duel.Question!.Close();
            if (!duel.IsOn)
                continue;
            if (challenger && defender && !(server.AwakeTime >= duel.Ends))
                continue;
            // If one fighter has left the area, the other wins. When the time is up, the fighter with the larger share of health left wins. Nobody wins if
            // something other than the opponent has killed a fighter.
            long shares = ((long)duel.Challenger.Hp * duel.Defender.MaxHp) - ((long)duel.Defender.Hp * duel.Challenger.MaxHp);
            End(duel, duel.Challenger.IsDead || duel.Defender.IsDead ? null : challenger != defender ? challenger ? duel.Challenger : duel.Defender
                : !challenger || shares == 0 ? null : shares > 0 ? duel.Challenger : duel.Defender);
        }
    }

    static bool IsThere(Avatar avatar) => avatar.Player.Avatar == avatar && !avatar.IsDead;

    /// <summary>Whether the character is present, alive and still within the area of the duel.</summary>
    bool Stands(Duel duel, Avatar avatar) => IsThere(avatar) && (duel.Ends is null || avatar.Position.DistanceTo(duel.Centre) <= Rules.radius);

    void End(Duel duel, Avatar? winner)
    {
        if (!m_duels.Remove(duel))
            return;
        sa_field_pvp_end message = new()
        {
            Challenger_instant_id = duel.Challenger.Id, Defender_instant_id = duel.Defender.Id, Winner_instant_id = winner?.Id ?? 0,
        };
        foreach (Avatar witness in duel.Challenger.Zone.Avatars.Where(a => duel.Has(a) || a.VisibleUnits.Contains(duel.Challenger)
            || a.VisibleUnits.Contains(duel.Defender)))
            witness.Player.Send(message);
        foreach ((Avatar one, int health) in ((Avatar, int)[])[(duel.Challenger, duel.Health.Challenger), (duel.Defender, duel.Health.Defender)])
        {
            (one.OnDefeat, one.DefeatedOnlyBy) = (null, null);
            if (duel.Waits.TryGetValue(one, out ActionLimits.PausedCoolTimes? pausedCoolTimes))
                one.Limits.RestoreCoolTimes(pausedCoolTimes);
            if (duel.Ends is null || one.Player.Avatar != one)
                continue;
            one.TakeSide(0);
            // Damage by others during the duel stays; otherwise two friends could heal each other by duelling.
            if (!one.IsDead)
                one.Zone.SetVariables(one, (SyncVar.UNIT_HP, Math.Clamp(Math.Max(health - one.DamageByOthers, Math.Min(one.Hp, health)), 1, one.MaxHp)));
        }
        // Posted separately, so that the duel is over for both fighters even if its result can't be saved.
        if (duel.Ends is not null)
            server.Post(() => Count(duel, winner));
    }

    void Count(Duel duel, Avatar? winner)
    {
        if (winner is not null)
            server.ReportDeed(winner, QuestCategory_e.Pvp, 0, 1);
        foreach (Avatar fighter in ((Avatar[])[duel.Challenger, duel.Defender]).Where(fighter => !fighter.Player.IsBot))
        {
            FieldPvpRecord book = fighter.Character.Get<FieldPvpRecord>();
            (book.Fought, book.Won) = (book.Fought + 1, book.Won + (fighter == winner ? 1 : 0));
            server.Get<Rankings.Rankings>().UpdatePoints(fighter.Character, rank_meta.rank_type_e.fieldpvp);
        }
    }

    static void Tell(Duel duel, Record message)
    {
        duel.Challenger.Player.Send(message);
        duel.Defender.Player.Send(message);
    }
}
