using Ardo.Realm.Bots;
using ardo_msg_define;

namespace Ardo.Realm.Dungeons;

/// <summary>A waiting room in which players gather before they enter a garden dungeon.</summary>
sealed class TimeSpaceRoom(long id, DungeonStep place, sbyte difficulty, DateTime made)
{
    readonly RollbackValue<DateTime> m_changed = new(made);

    public long Id { get; } = id;
    public DungeonStep Place { get; } = place;
    public sbyte Difficulty { get; } = difficulty;
    public DateTime Made { get; } = made;

    /// <summary>The members in the order in which they joined. The first player is the leader.</summary>
    public RollbackList<TimeSpaceRoomMember> Members { get; } = [];

    /// <summary>Whether the room is in the public list.</summary>
    public bool IsPublic { get; set; } = true;

    /// <summary>The ids of characters who were invited, and can join even if the room isn't public.</summary>
    public HashSet<long> Asked { get; } = [];

    /// <summary>The ids of characters whom the leader has sent away. Bots among them come back only if they are invited.</summary>
    public RollbackSet<long> SentAway { get; } = [];

    /// <summary>Whether an invitation was sent to everybody.</summary>
    public bool HasCalled { get; set; }

    public DateTime NextCall { get; set; }

    /// <summary>When a member last joined or left.</summary>
    public DateTime Changed { get => m_changed.Value; set => m_changed.Value = value; }

    /// <summary>Whether no more players can join. Bots don't count, because they make room for players.</summary>
    public bool IsFull => Members.Count(timeSpaceRoomMember => !timeSpaceRoomMember.IsBot) >= Place.Step.Max_player_count;

    /// <summary>Whether a bot can join. One place is always kept free for a player.</summary>
    public bool HasPlaceForBot => Members.Count < Place.Step.Max_player_count - 1;

    public TimeSpaceRoomMember? Leader => Members.Find(timeSpaceRoomMember => !timeSpaceRoomMember.IsBot);

    /// <summary>Returns why a character can't be invited; null if it can.</summary>
    public ResultCode_e? ProblemOfInviting(Character guest) =>
        Find(guest.Id) is not null ? ResultCode_e.PARTY_TARGET_IS_ALEADY_MEMBER : IsFull ? ResultCode_e.LOBBYROOM_IS_FULL
        : guest.Level < Place.Step.LimitLevel && !BotCharacters.IsBot(guest) ? ResultCode_e.DUNGEON_NOT_ENOUGH_TARGET_ENERGY : null;

    public bool IsOpenTo(Character character) => IsPublic || HasCalled || Asked.Contains(character.Id);

    public TimeSpaceRoomMember? Find(long character) => Members.Find(timeSpaceRoomMember => timeSpaceRoomMember.Character.Id == character);

    public room_info Info(GameData data, DateTime now) => new()
    {
        Room_id = Id, Zone_meta_id = Place.Zone.Meta_id, Difficulty = Difficulty, Avg_cp = Power(data), Make_time = Made.Ticks,
        Members = [.. Members.Select(timeSpaceRoomMember => Info(timeSpaceRoomMember, data))],
        Max_member_count = Place.Step.Max_player_count, Is_public = IsPublic, Entrance_cooltime = (int)Math.Max(0, (NextCall - now).TotalMilliseconds),
    };

    public roomlist_info ListInfo(GameData data) => new()
    {
        Room_id = Id, Zone_meta_id = Place.Zone.Meta_id, Difficulty = Difficulty, Avg_cp = Power(data),
        Member_count = IsFull ? Members.Count : Math.Min(Members.Count, Place.Step.Max_player_count - 1), Max_member_count = Place.Step.Max_player_count,
        Match_min_player_count = 1,
        Role_dealer_count = Count(Role_e.Dealer), Role_tanker_count = Count(Role_e.Tanker), Role_supporter_count = Count(Role_e.Supporter),
    };

    public room_member_info Info(TimeSpaceRoomMember timeSpaceRoomMember, GameData data) => new()
    {
        Pc_db_id = timeSpaceRoomMember.Character.Id, Pc_level = (short)timeSpaceRoomMember.Character.Level,
        Character_meta_id = timeSpaceRoomMember.Character.MetaId, Pc_name = timeSpaceRoomMember.Character.Name,
        Cp = Stats.Power(timeSpaceRoomMember.Character, data),
        Guild_name = timeSpaceRoomMember.Guild, Rating = timeSpaceRoomMember.Rating, Is_ready = timeSpaceRoomMember.IsReady, Role = timeSpaceRoomMember.Role,
        Is_master = timeSpaceRoomMember == Leader, Is_hide = timeSpaceRoomMember.IsHidden,
    };

    int Power(GameData data) => Members.Count == 0 ? 0 : (int)Members.Average(timeSpaceRoomMember => Stats.Power(timeSpaceRoomMember.Character, data));

    sbyte Count(Role_e role) => (sbyte)Members.Count(timeSpaceRoomMember => timeSpaceRoomMember.Role == role);
}
