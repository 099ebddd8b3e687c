using Ardo.Realm.Mates;
using ardo_msg_minigame;
using zone_meta;

namespace Ardo.Realm.Games;

/// <summary>
/// Cakes for the whole town: everybody carries up to three of each to the door that has ordered them, and all points count together.
/// A goose thinks that some of them are hers.
/// </summary>
sealed class Cakes : Game
{
    public const int MostOfAKind = 3;

    /// <summary>A door has the number of its cake and this.</summary>
    const int ToDoor = 10;

    // Rows of the tables of units and effects.
    const int Goose = 40961, Dazed = 9431, Fast = 9432, Unseen = 9433, OnYourFeet = 9459, Dog = 11900001, Cat = 11900002;

    const double Hand = 3, Pounce = 1.2, Hiss = 7;

    static readonly TimeSpan s_fullBeak = TimeSpan.FromSeconds(9), s_look = TimeSpan.FromSeconds(0.3);

    /// <summary>Between the trays and the far doors.</summary>
    static readonly Place[] s_nests = [new(4.6, 0, 7.2, 0), new(0.5, 0, -31, 0)];

    readonly StepMap<Entrant, Dictionary<int, int>> m_loads = [];
    readonly StepList<(Creature Bird, Place Nest)> m_geese = [];
    readonly StepMap<Creature, DateTime> m_busy = [];

    public Cakes(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
        : base(server, zone, people, neighbours)
    {
        foreach (Place nest in s_nests)
        {
            Place ground = Zone.Ground?.Stand(nest) ?? nest;
            m_geese.Add((Zone.Put(Goose, ground, 0), ground));
        }
    }

    /// <summary>What all have delivered.</summary>
    int Total => Entrants.Sum(entrant => entrant.Points);

    /// <summary>How many of a cake somebody carries.</summary>
    public int Carries(Entrant entrant, int cake) => m_loads.GetValueOrDefault(entrant)?.GetValueOrDefault(cake) ?? 0;

    /// <summary>What is baked, the dearest last.</summary>
    public IEnumerable<int> Kinds => Row.Points!.Select(point => point.Value);

    /// <summary>Trays with a cake on them, or doors.</summary>
    public IEnumerable<Creature> PlacesOf(int gimmick) =>
        Zone.Creatures.Where(thing => thing.Row.Unit_ex_meta_id == gimmick
            && thing.Variables.GetValueOrDefault(Wire.SyncVar.GIMMICK_OBJECT_STATE) == (int)ObjectStateType_e.Close);

    public static int DoorOf(int cake) => cake + ToDoor;

    /// <summary>Helps somebody up whom a goose has met; false when there is nobody to help.</summary>
    public bool Cure(Avatar by, int fallen)
    {
        if (Step != Event_Zone_Step_e.Started || by.IsHeld
            || Entrants.FirstOrDefault(entrant => entrant.UnitId == fallen)?.Avatar is not { IsHeld: true } friend
            || friend == by || friend.Place.DistanceTo(by.Place) > Hand)
            return false;
        Server.Get<Effects>().Attach(friend, by, OnYourFeet);
        return true;
    }

    protected override IMind MindOf(Entrant neighbour) => new Porter(Server, this, neighbour);

    /// <summary>All carry for the same town.</summary>
    protected override bool IsAgainstOthers => false;

    /// <summary>The prize is the same for all, and what all have earned.</summary>
    protected override int RewardOf(Entrant entrant) =>
        Row.Rewards!.Find(reward => Total >= reward.Min_value && Total <= reward.Max_value)?.Reward_meta_id ?? 0;

    protected internal override void Use(Creature thing, Avatar by)
    {
        if (Step != Event_Zone_Step_e.Started || Of(by) is not { } entrant)
            return;
        int id = thing.Row.Unit_ex_meta_id;
        if (Worth(id) > 0)
            Take(entrant, thing, id);
        else if (Worth(id - ToDoor) > 0)
            Deliver(entrant, id - ToDoor);
    }

    /// <summary>A pet's help: dogs run ahead, and no goose crosses a cat.</summary>
    protected internal override void Perform(Avatar by, Deed deed)
    {
        int gift = deed.Skill.Meta_id switch { Dog => Fast, Cat => Unseen, _ => 0 };
        if (gift != 0 && Step == Event_Zone_Step_e.Started)
            Server.Get<Effects>().Attach(by, by, gift);
    }

    protected override void Pass()
    {
        base.Pass();
        foreach ((Creature bird, Place nest) in m_geese)
        {
            if (m_busy.GetValueOrDefault(bird) <= Server.Now)
                m_busy[bird] = Server.Now + Hunt(bird, nest);
        }
    }

    protected override void Arrive(Avatar avatar)
    {
        base.Arrive(avatar);
        if (Of(avatar) is { } entrant)
            TellLoad(entrant);
    }

    /// <summary>What somebody has delivered stays with the others.</summary>
    protected override void Depart(Character character)
    {
        int left = Entrants.FirstOrDefault(entrant => entrant.Character == character)?.Points ?? 0;
        base.Depart(character);
        if (left > 0 && Step < Event_Zone_Step_e.Ended && Entrants.MinBy(entrant => entrant.Points) is { } heir)
        {
            Score(heir, left);
            TellLoad(heir);
        }
    }

    int Worth(int cake) => Row.Points?.Find(point => point.Value == cake)?.Point_num ?? 0;

    void Take(Entrant entrant, Creature tray, int cake)
    {
        if (Carries(entrant, cake) >= MostOfAKind)
        {
            entrant.Avatar!.Player.Send(new sn_minigame_delivery_notice { Player_instant_id = entrant.UnitId, Delivery_full = true });
            Zone.Change(tray, (Wire.SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Close));
            return;
        }
        if (!m_loads.TryGetValue(entrant, out Dictionary<int, int>? load))
            m_loads[entrant] = load = [];
        load[cake] = load.GetValueOrDefault(cake) + 1;
        Tell(entrant, cake, load[cake]);
    }

    void Deliver(Entrant entrant, int cake)
    {
        int count = Carries(entrant, cake);
        if (count == 0)
            return;
        m_loads[entrant].Remove(cake);
        Score(entrant, count * Worth(cake));
        TellLoad(entrant);
    }

    /// <summary>With new points, and when it begins anew, his game has forgotten all that he carries.</summary>
    void TellLoad(Entrant entrant)
    {
        foreach ((int cake, int count) in m_loads.GetValueOrDefault(entrant) ?? [])
            Tell(entrant, cake, count);
    }

    static void Tell(Entrant entrant, int cake, int count) =>
        entrant.Avatar!.Player.Send(new sn_minigame_delivery_count { Gimmick_meta_id = cake, Count = count });

    TimeSpan Hunt(Creature bird, Place nest)
    {
        Entrant? prey = Entrants.Where(entrant => entrant is { IsHere: true, Avatar: { IsHeld: false } avatar } && m_loads.GetValueOrDefault(entrant)?.Count > 0
            && avatar.Place.DistanceTo(nest) < Hiss && !avatar.Effects.Exists(effect => effect.Row.Meta_id == Unseen))
            .MinBy(entrant => entrant.Avatar!.Place.DistanceTo(bird.Place));
        if (prey?.Avatar is not { } carrier)
        {
            if (bird.Place.DistanceTo(nest) > Pounce)
                Go(bird, nest);
            return s_look;
        }
        if (carrier.Place.DistanceTo(bird.Place) > Pounce)
        {
            Go(bird, carrier.Place);
            return s_look;
        }
        Server.Get<Effects>().Attach(carrier, bird, Dazed);
        // Some shrug geese off.
        if (!carrier.IsHeld)
            return s_fullBeak;
        m_loads.Remove(prey);
        Tell(prey, 0, 0);
        Say(new sn_minigame_delivery_notice { Player_instant_id = prey.UnitId });
        Go(bird, nest);
        return s_fullBeak;
    }

    void Go(Creature bird, Place place) => Zone.Walk(bird, place with { Angle = bird.Place.AngleTo(place) }, bird.Row.Walk_speed);
}
