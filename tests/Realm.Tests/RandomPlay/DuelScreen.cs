/*
 * Follows a player's duels from challenge to end, and makes the requests to challenge, accept,
 * reject or cancel. One field holds both sent and received challenges, and IsAsked tells them
 * apart by the defender. Take and Refused move the state on, Wait rejects a challenge that has
 * been open too long, and Compare checks the result against FieldPvp.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Pvp;
using Ardo.Realm.World;
using ardo_msg;
using ardo_msg_field_pvp;
using result_code;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Duels in the field: the window with a challenge, which the challenged player's client declines after a while, and the fight.</summary>
sealed class DuelScreen(RandomPlayer player) : ScreenPart(player)
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(15);

    /// <summary>
    /// Refusals that close the open challenge; after others it stays on the screen.
    /// </summary>
    static readonly ResultCode_e[] s_declined =
    [
        ResultCode_e.FIELD_PVP_UNIT_IS_NOT_FOUND, ResultCode_e.FIELD_PVP_REJECT, ResultCode_e.FIELD_PVP_ASK_CANCEL, ResultCode_e.FIELD_PVP_ASK_DISTANCE,
        ResultCode_e.FIELD_PVP_OPTION_DENY, ResultCode_e.FIELD_PVP_NOT_USE, ResultCode_e.FIELD_PVP_UNIT_IS_NOT_READY,
    ];

    bool m_fights;
    sa_field_pvp_ask? m_challenge;
    DateTime m_since;

    /// <summary>
    /// A received challenge can be accepted or rejected, and one that the player has sent can only
    /// be cancelled.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(m_fights ? 0 : 2, () => Challenge(Player.Part<SightScreen>().AnyOther())),
        new(IsAsked ? 30 : 0, () => Log.OneIn(3) ? Decline() : Answer(new cq_field_pvp_accept { Defender_instant_id = Player.Unit })),
        new(m_challenge is null || IsAsked ? 0 : 4, () => Answer(new cq_field_pvp_ask_cancel { Challenger_instant_id = Player.Unit })),
    ];

    /// <summary>
    /// False without a challenge, since null never equals the unit's ID.
    /// </summary>
    bool IsAsked => m_challenge?.Defender_instant_id == Player.Unit;

    public override void Leave() => (m_fights, m_challenge) = (false, null);

    public override void Reconnect() => Leave();

    public override void Wait()
    {
        // Decline also clears the challenge, so the rejection goes out once and not at each later
        // call.
        if (IsAsked && Play.Game.Now - m_since > s_patience)
            Player.Send(Decline());
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_field_pvp_ask challenge:
                // A repeated challenge doesn't restart the time limit.
                m_since = IsAsked ? m_since : Play.Game.Now;
                // Must follow the line above, where IsAsked still refers to the previous
                // challenge. If one comes at second 0 and again at second 10, it still runs out
                // after second 15.
                m_challenge = challenge;
                break;
            case sa_field_pvp_countdown:
                (m_fights, m_challenge) = (true, null);
                break;
            // Ends of duels between other units are ignored.
            case sa_field_pvp_end end when end.Challenger_instant_id == Player.Unit || end.Defender_instant_id == Player.Unit:
                m_fights = false;
                break;
            case sa_field_pvp_cancel:
                m_challenge = null;
                break;
        }
    }

    public override void Refused(Id_e answer, ResultCode_e reason)
    {
        if (s_declined.Contains(reason))
            m_challenge = null;
        // Can only end the fight, never start one.
        m_fights &= reason != ResultCode_e.FIELD_PVP_UNIT_IS_NOT_READY;
    }

    /// <summary>
    /// The second fact fails only when a challenge is shown while the realm doesn't count the
    /// avatar as busy; the opposite case passes.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
    [
        new("duel", m_fights, Play.Game.Get<FieldPvp>().Fights(avatar)),
        new("challenge", m_challenge is not null && !Play.Game.Get<FieldPvp>().IsBusy(avatar), false),
    ];

    /// <summary>
    /// Notes the challenge before the realm answers, so that a refusal has something to clear and
    /// the player can cancel it.
    /// </summary>
    cq_field_pvp_ask Challenge(int other)
    {
        m_challenge = new() { Challenger_instant_id = Player.Unit, Defender_instant_id = other };
        return new() { Challenger_instant_id = Player.Unit, Defender_instant_id = other };
    }

    Record Decline() => Answer(new cq_field_pvp_reject { Defender_instant_id = Player.Unit });

    Record Answer(Record answer)
    {
        m_challenge = null;
        return answer;
    }
}
