using Ardo.Realm.Bots;
using ardo_msg_minigame;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// The delivery mini game: players carry cakes, up to three of each kind, to the doors that have ordered them. The points of all players count together. Geese
/// attack players who carry cakes.
/// </summary>
sealed class DeliveryKing : MiniGame
{
    public const int MostOfAKind = 3;

    /// <summary>The gimmick ID of a door is the ID of its cake plus this number.</summary>
    const int ToDoor = 10;

    // Row IDs of units, buffs and skills.
    const int Goose = 40961, Dazed = 9431, Fast = 9432, Unseen = 9433, OnYourFeet = 9459, Dog = 11900001, Cat = 11900002;

    // In metres.
    const double HelpDistance = 3, PounceDistance = 1.2, HissDistance = 7;

    static readonly TimeSpan s_fullBeak = TimeSpan.FromSeconds(9), s_look = TimeSpan.FromSeconds(0.3);

    /// <summary>Where the geese stay: between the trays and the far doors.</summary>
    static readonly Position[] s_nests = [new(4.6, 0, 7.2, 0), new(0.5, 0, -31, 0)];

    readonly RollbackDictionary<MiniGamePlayer, Dictionary<int, int>> m_loads = [];
    readonly RollbackList<(Creature Bird, Position Nest)> m_geese = [];
    readonly RollbackDictionary<Creature, DateTime> m_busy = [];

    public DeliveryKing(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
        : base(server, zone, people, neighbours)
    {
        foreach (Position nest in s_nests)
        {
            Position ground = Zone.Ground?.Snap(nest) ?? nest;
            m_geese.Add((Zone.SpawnNear(Goose, ground, 0), ground));
        }
    }

    /// <summary>The points of all players together.</summary>
    int Total => Entrants.Sum(miniGamePlayer => miniGamePlayer.Points);

    /// <summary>Returns how many cakes of this kind the player carries.</summary>
    public int Carries(MiniGamePlayer miniGamePlayer, int cake) => m_loads.GetValueOrDefault(miniGamePlayer)?.GetValueOrDefault(cake) ?? 0;

    /// <summary>IDs of the kinds of cake, the most valuable last.</summary>
    public IEnumerable<int> Kinds => Row.Points!.Select(point => point.Value);

    /// <summary>Returns the objects with this gimmick ID that can be used: trays with a cake on them, or doors.</summary>
    public IEnumerable<Creature> PlacesOf(int gimmick) =>
        Zone.Creatures.Where(thing => thing.Row.Unit_ex_meta_id == gimmick
            && thing.Variables.GetValueOrDefault(Wire.SyncVar.GIMMICK_OBJECT_STATE) == (int)ObjectStateType_e.Close);

    public static int DoorOf(int cake) => cake + ToDoor;

    /// <summary>Frees a player whom a goose has stunned. Returns false if there is nobody to free within reach.</summary>
    public bool Cure(Avatar by, int fallen)
    {
        if (Step != Event_Zone_Step_e.Started || by.IsStunned
            || Entrants.FirstOrDefault(miniGamePlayer => miniGamePlayer.UnitId == fallen)?.Avatar is not { IsStunned: true } friend
            || friend == by || friend.Position.DistanceTo(by.Position) > HelpDistance)
            return false;
        Server.Get<SkillBuffs>().Attach(friend, by, OnYourFeet);
        return true;
    }

    protected override IBotAI CreateAI(MiniGamePlayer neighbour) => new DeliveryKingAI(Server, this, neighbour);

    /// <summary>False, since all players deliver together.</summary>
    protected override bool IsAgainstOthers => false;

    /// <summary>Returns the reward for the total points; it is the same for all players.</summary>
    protected override int RewardOf(MiniGamePlayer miniGamePlayer) =>
        Row.Rewards!.Find(reward => Total >= reward.Min_value && Total <= reward.Max_value)?.Reward_meta_id ?? 0;

    protected internal override void OnUsed(Creature thing, Avatar by)
    {
        if (Step != Event_Zone_Step_e.Started || Of(by) is not { } miniGamePlayer)
            return;
        int id = thing.Row.Unit_ex_meta_id;
        if (Worth(id) > 0)
            Take(miniGamePlayer, thing, id);
        else if (Worth(id - ToDoor) > 0)
            Deliver(miniGamePlayer, id - ToDoor);
    }

    /// <summary>Applies the effect of a pet's skill: a dog makes its owner faster, a cat hides its owner from the geese.</summary>
    protected internal override void OnSkillCast(Avatar by, SkillCast skillCast)
    {
        int gift = skillCast.Skill.Meta_id switch { Dog => Fast, Cat => Unseen, _ => 0 };
        if (gift != 0 && Step == Event_Zone_Step_e.Started)
            Server.Get<SkillBuffs>().Attach(by, by, gift);
    }

    protected override void OnTick()
    {
        base.OnTick();
        foreach ((Creature bird, Position nest) in m_geese)
        {
            if (m_busy.GetValueOrDefault(bird) <= Now)
                m_busy[bird] = Now + Hunt(bird, nest);
        }
    }

    protected override void OnArrived(Avatar avatar)
    {
        base.OnArrived(avatar);
        if (Of(avatar) is { } miniGamePlayer)
            TellLoad(miniGamePlayer);
    }

    /// <summary>Passes the points of a player who leaves on to the player with the fewest, so that the total stays the same.</summary>
    protected override void OnLeft(Character character)
    {
        int left = Entrants.FirstOrDefault(miniGamePlayer => miniGamePlayer.Character == character)?.Points ?? 0;
        base.OnLeft(character);
        if (left > 0 && Step < Event_Zone_Step_e.Ended && Entrants.MinBy(miniGamePlayer => miniGamePlayer.Points) is { } heir)
        {
            Score(heir, left);
            TellLoad(heir);
        }
    }

    int Worth(int cake) => Row.Points?.Find(point => point.Value == cake)?.Point_num ?? 0;

    void Take(MiniGamePlayer miniGamePlayer, Creature tray, int cake)
    {
        if (Carries(miniGamePlayer, cake) >= MostOfAKind)
        {
            miniGamePlayer.Avatar!.Player.Send(new sn_minigame_delivery_notice { Player_instant_id = miniGamePlayer.UnitId, Delivery_full = true });
            Zone.SetVariables(tray, (Wire.SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Close));
            return;
        }
        if (!m_loads.TryGetValue(miniGamePlayer, out Dictionary<int, int>? load))
            m_loads[miniGamePlayer] = load = [];
        load[cake] = load.GetValueOrDefault(cake) + 1;
        Tell(miniGamePlayer, cake, load[cake]);
    }

    void Deliver(MiniGamePlayer miniGamePlayer, int cake)
    {
        int count = Carries(miniGamePlayer, cake);
        if (count == 0)
            return;
        m_loads[miniGamePlayer].Remove(cake);
        Score(miniGamePlayer, count * Worth(cake));
        TellLoad(miniGamePlayer);
    }

    /// <summary>
    /// Sends again how many cakes of each kind a player carries: the client forgets them when it receives new points, and when it is restarted. After a lost
    /// connection it may still show cakes that are gone. The highest number comes last, since the client compares the last one with the limit.
    /// </summary>
    void TellLoad(MiniGamePlayer miniGamePlayer)
    {
        foreach (int cake in Kinds.OrderBy(cake => Carries(miniGamePlayer, cake)))
            Tell(miniGamePlayer, cake, Carries(miniGamePlayer, cake));
    }

    static void Tell(MiniGamePlayer miniGamePlayer, int cake, int count) =>
        miniGamePlayer.Avatar?.Player.Send(new sn_minigame_delivery_count { Gimmick_meta_id = cake, Count = count });

    TimeSpan Hunt(Creature bird, Position nest)
    {
        MiniGamePlayer? prey = Entrants.Where(miniGamePlayer => miniGamePlayer is { IsHere: true, Avatar: { IsStunned: false } avatar }
            && m_loads.GetValueOrDefault(miniGamePlayer)?.Count > 0
            && avatar.Position.DistanceTo(nest) < HissDistance && !avatar.Buffs.Exists(buff => buff.Row.Meta_id == Unseen))
            .MinBy(miniGamePlayer => miniGamePlayer.Avatar!.Position.DistanceTo(bird.Position));
        if (prey?.Avatar is not { } carrier)
        {
            if (bird.Position.DistanceTo(nest) > PounceDistance)
                Go(bird, nest);
            return s_look;
        }
        if (carrier.Position.DistanceTo(bird.Position) > PounceDistance)
        {
            Go(bird, carrier.Position);
            return s_look;
        }
        Server.Get<SkillBuffs>().Attach(carrier, bird, Dazed);
        // A player who is immune to the stun keeps the cakes.
        if (!carrier.IsStunned)
            return s_fullBeak;
        m_loads.Remove(prey);
        Tell(prey, 0, 0);
        Broadcast(new sn_minigame_delivery_notice { Player_instant_id = prey.UnitId });
        Go(bird, nest);
        return s_fullBeak;
    }

    void Go(Creature bird, Position position) => Zone.Walk(bird, position with { Angle = bird.Position.AngleTo(position) }, bird.Row.Walk_speed);
}
