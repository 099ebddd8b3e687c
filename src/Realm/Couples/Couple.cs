using ardo_msg_define;

namespace Ardo.Realm.Social;

/// <summary>What a character is to somebody else. The other one's says the same.</summary>
public sealed class Couple
{
    public propose_state State { get; set; }

    public long Partner { get; set; }

    /// <summary>The row of their promise.</summary>
    public int Row { get; set; }

    [PastDate]
    public DateTime Since { get; set; }

    /// <summary>When an open question is none any more.</summary>
    [PastDate(Hours = 7 * 24)]
    public DateTime Until { get; set; }

    [PastDate(Hours = 25)]
    public DateTime NextReward { get; set; }

    /// <summary>He has had what comes only once, also from somebody before.</summary>
    public bool HasBegun { get; set; }

    /// <summary>He has written the letter that is still open.</summary>
    public bool HasAsked { get; set; }

    /// <summary>What he hasn't heard yet of the one below.</summary>
    public CoupleAnswer News { get; set; }

    public long NewsOf { get; set; }

    public string NewsName { get; set; } = "";

    /// <summary>Whoever has parted asks nobody until then.</summary>
    [PastDate(Hours = 7 * 24)]
    public DateTime FreeFrom { get; set; }

    /// <summary>The other one stands near.</summary>
    internal bool IsNear { get; set; }

    internal couple_info Info(bool isThere) => new()
    {
        Couple_db_id = Partner, Couple_pc_db_id = Partner, Couple_state = State, Propose_meta_id = Row, Is_online = (sbyte)(isThere ? 1 : 0),
        State_change_date = Since.Ticks, Next_recv_reward_date = NextReward.Ticks,
    };
}
