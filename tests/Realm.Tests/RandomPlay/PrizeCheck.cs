using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_define;
using money_meta;

namespace Ardo.Tests;

/// <summary>
/// Checks that a player gets the prize of a mini game exactly once: at its end or, if the connection was lost then, by mail. Only used in the realm's turn.
/// </summary>
sealed class PrizeCheck(RandomPlay play)
{
    /// <summary>How long a player can be away without losing the prize.</summary>
    static readonly TimeSpan s_brokenLine = TimeSpan.FromSeconds(25);

    Character? m_who;
    MiniGame? m_played;
    TimeSpan m_away;
    DateTime m_seen;
    long m_purse;
    bool m_isPaid;

    /// <summary>What was wrong; empty for nothing.</summary>
    public string Problem { get; private set; } = "";

    /// <summary>Notes that a character has entered a zone, with a mini game or without.</summary>
    public void Enter(Character who, MiniGame? played)
    {
        if (who == m_who && played == m_played)
        {
            m_away += m_away < TimeSpan.MaxValue ? play.Game.Now - m_seen : default;
            return;
        }
        (m_who, m_played, m_isPaid) = (who, played, false);
        m_away = played?.Step switch { Event_Zone_Step_e.Started => played.Passed, Event_Zone_Step_e.Ended => TimeSpan.MaxValue, _ => default };
        Look();
    }

    /// <summary>Notes what the character has. Called all the time while the player is there.</summary>
    public void Look() => (m_seen, m_purse) = (play.Game.Now, Purse());

    /// <summary>Checks what the character has got, as soon as the player sees the result with this prize.</summary>
    public void Check(long prize)
    {
        long gained = Purse() - m_purse;
        // Whoever was away may have got other things, too.
        bool isRight = m_isPaid ? gained == 0 || gained != prize : gained == prize || (m_away > TimeSpan.Zero && gained > prize)
            || (m_away > s_brokenLine && gained == 0);
        if (!isRight)
            Problem = $"{gained} {(m_isPaid ? "once more" : $"instead of {prize}")} after {m_away} away from {m_played?.GetType().Name}";
        m_isPaid = true;
        Look();
    }

    long Purse() => m_who is not { } who ? 0 : Wallet.AmountOf(who, money_type_e.eventpoint) + who.Get<Inbox>().Letters.Where(letter => !letter.IsRead)
        .SelectMany(letter => letter.Rewards).Where(reward => reward.Type == RewardType_e.event_point).Sum(reward => reward.Value);
}
