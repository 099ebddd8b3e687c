using ardo_msg_define;

namespace Ardo.Realm.Dungeons;

/// <summary>Where people gather before they go in together.</summary>
sealed class TimeSpaceRoom(long id, DungeonStep place, sbyte difficulty, DateTime made)
{
    readonly RollbackValue<DateTime> m_changed = new(made);

    public long Id { get; } = id;
    public DungeonStep Place { get; } = place;
    public sbyte Difficulty { get; } = difficulty;
    public DateTime Made { get; } = made;

    /// <summary>In the order in which they came; the first one leads.</summary>
    public RollbackList<TimeSpaceRoomMember> Guests { get; } = [];

    /// <summary>Anybody may come in who sees it in the list.</summary>
    public bool IsPublic { get; set; } = true;

    /// <summary>Who was asked to come, whoever else may.</summary>
    public HashSet<long> Asked { get; } = [];

    /// <summary>Everybody was asked.</summary>
    public bool HasCalled { get; set; }

    public DateTime NextCall { get; set; }

    /// <summary>When somebody has last come or gone.</summary>
    public DateTime Changed { get => m_changed.Value; set => m_changed.Value = value; }

    /// <summary>Neighbours make room for people.</summary>
    public bool IsFull => Guests.Count(timeSpaceRoomMember => !timeSpaceRoomMember.IsNeighbour) >= Place.Step.Max_player_count;

    /// <summary>One place stays free for somebody who comes by himself.</summary>
    public bool HasPlaceForNeighbour => Guests.Count < Place.Step.Max_player_count - 1;

    public TimeSpaceRoomMember? Leader => Guests.Find(timeSpaceRoomMember => !timeSpaceRoomMember.IsNeighbour);

    public bool IsOpenTo(Character character) => IsPublic || HasCalled || Asked.Contains(character.Id);

    public TimeSpaceRoomMember? Find(long character) => Guests.Find(timeSpaceRoomMember => timeSpaceRoomMember.Character.Id == character);

    public room_info Info(GameData data, DateTime now) => new()
    {
        Room_id = Id, Zone_meta_id = Place.Zone.Meta_id, Difficulty = Difficulty, Avg_cp = Power(data), Make_time = Made.Ticks,
        Members = [.. Guests.Select(timeSpaceRoomMember => Info(timeSpaceRoomMember, data))],
        Max_member_count = Place.Step.Max_player_count, Is_public = IsPublic, Entrance_cooltime = (int)Math.Max(0, (NextCall - now).TotalMilliseconds),
    };

    public roomlist_info ListInfo(GameData data) => new()
    {
        Room_id = Id, Zone_meta_id = Place.Zone.Meta_id, Difficulty = Difficulty, Avg_cp = Power(data),
        Member_count = IsFull ? Guests.Count : Math.Min(Guests.Count, Place.Step.Max_player_count - 1), Max_member_count = Place.Step.Max_player_count,
        Match_min_player_count = 1,
        Role_dealer_count = Count(Role_e.Dealer), Role_tanker_count = Count(Role_e.Tanker), Role_supporter_count = Count(Role_e.Supporter),
    };

    public room_member_info Info(TimeSpaceRoomMember timeSpaceRoomMember, GameData data) => new()
    {
        Pc_db_id = timeSpaceRoomMember.Character.Id, Pc_level = (short)timeSpaceRoomMember.Character.Level,
        Character_meta_id = timeSpaceRoomMember.Character.MetaId, Pc_name = timeSpaceRoomMember.Character.Name,
        Cp = Stats.Power(timeSpaceRoomMember.Character, data),
        Guild_name = "", Rating = timeSpaceRoomMember.Rating, Is_ready = timeSpaceRoomMember.IsReady, Role = timeSpaceRoomMember.Role,
        Is_master = timeSpaceRoomMember == Leader, Is_hide = timeSpaceRoomMember.IsHidden,
    };

    int Power(GameData data) => Guests.Count == 0 ? 0 : (int)Guests.Average(timeSpaceRoomMember => Stats.Power(timeSpaceRoomMember.Character, data));

    sbyte Count(Role_e role) => (sbyte)Guests.Count(timeSpaceRoomMember => timeSpaceRoomMember.Role == role);
}
