using ardo_msg_define;

namespace Ardo.Realm.Dungeons;

/// <summary>Where people gather before they go in together.</summary>
sealed class Room(long id, DungeonPlace place, sbyte difficulty, DateTime made)
{
    readonly StepValue<DateTime> m_changed = new(made);

    public long Id { get; } = id;
    public DungeonPlace Place { get; } = place;
    public sbyte Difficulty { get; } = difficulty;
    public DateTime Made { get; } = made;

    /// <summary>In the order in which they came; the first one leads.</summary>
    public StepList<Guest> Guests { get; } = [];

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
    public bool IsFull => Guests.Count(guest => !guest.IsNeighbour) >= Place.Step.Max_player_count;

    /// <summary>One place stays free for somebody who comes by himself.</summary>
    public bool HasPlaceForNeighbour => Guests.Count < Place.Step.Max_player_count - 1;

    public Guest? Leader => Guests.Find(guest => !guest.IsNeighbour);

    public bool IsOpenTo(Character character) => IsPublic || HasCalled || Asked.Contains(character.Id);

    public Guest? Find(long character) => Guests.Find(guest => guest.Character.Id == character);

    public room_info Info(GameData data, DateTime now) => new()
    {
        Room_id = Id, Zone_meta_id = Place.Zone.Meta_id, Difficulty = Difficulty, Avg_cp = Power(data), Make_time = Made.Ticks,
        Members = [.. Guests.Select(guest => Info(guest, data))],
        Max_member_count = Place.Step.Max_player_count, Is_public = IsPublic, Entrance_cooltime = (int)Math.Max(0, (NextCall - now).TotalMilliseconds),
    };

    public roomlist_info ListInfo(GameData data) => new()
    {
        Room_id = Id, Zone_meta_id = Place.Zone.Meta_id, Difficulty = Difficulty, Avg_cp = Power(data),
        Member_count = IsFull ? Guests.Count : Math.Min(Guests.Count, Place.Step.Max_player_count - 1), Max_member_count = Place.Step.Max_player_count,
        Match_min_player_count = 1,
        Role_dealer_count = Count(Role_e.Dealer), Role_tanker_count = Count(Role_e.Tanker), Role_supporter_count = Count(Role_e.Supporter),
    };

    public room_member_info Info(Guest guest, GameData data) => new()
    {
        Pc_db_id = guest.Character.Id, Pc_level = (short)guest.Character.Level, Character_meta_id = guest.Character.MetaId, Pc_name = guest.Character.Name,
        Cp = Stats.Power(guest.Character, data),
        Guild_name = "", Rating = guest.Rating, Is_ready = guest.IsReady, Role = guest.Role, Is_master = guest == Leader, Is_hide = guest.IsHidden,
    };

    int Power(GameData data) => Guests.Count == 0 ? 0 : (int)Guests.Average(guest => Stats.Power(guest.Character, data));

    sbyte Count(Role_e role) => (sbyte)Guests.Count(guest => guest.Role == role);
}
