using ardo_msg_define;

namespace Ardo.Realm.Social;

/// <summary>A character's relationship with another character, who has a matching object.</summary>
public sealed class Couple
{
    public propose_state State { get; set; }

    public long Partner { get; set; }

    /// <summary>The id of the couple, which both partners share; 0 in data from before couples had one.</summary>
    public long Id { get; set; }

    /// <summary>The id in the proposal table.</summary>
    public int Row { get; set; }

    [PastDate]
    public DateTime Since { get; set; }

    /// <summary>When an unanswered proposal expires.</summary>
    [PastDate(Hours = 7 * 24)]
    public DateTime Until { get; set; }

    [PastDate(Hours = 25)]
    public DateTime NextReward { get; set; }

    /// <summary>Whether the character has received the one-time rewards, also with an earlier partner.</summary>
    public bool HasBegun { get; set; }

    /// <summary>Whether the character has sent the open proposal, not received it.</summary>
    public bool HasAsked { get; set; }

    /// <summary>Whether the character hasn't been in the world since it received the open proposal.</summary>
    public bool IsUnseen { get; set; }

    /// <summary>An answer or separation that the player hasn't been told of yet. NewsOf and NewsName identify the other character.</summary>
    public CoupleAnswer News { get; set; }

    public long NewsOf { get; set; }

    public string NewsName { get; set; } = "";

    /// <summary>After a separation, the character can't propose before this time.</summary>
    [PastDate(Hours = 7 * 24)]
    public DateTime FreeFrom { get; set; }

    /// <summary>Whether the partner is close enough for the bonus.</summary>
    internal bool IsNear { get; set; }

    internal couple_info Info(bool isThere) => new()
    {
        Couple_db_id = Id != 0 ? Id : Partner, Couple_pc_db_id = Partner, Couple_state = State, Propose_meta_id = Row, Is_online = (sbyte)(isThere ? 1 : 0),
        State_change_date = Since.Ticks, Next_recv_reward_date = NextReward.Ticks,
    };
}
