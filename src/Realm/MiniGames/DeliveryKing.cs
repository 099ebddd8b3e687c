using Ardo.Realm.Bots;
using ardo_msg_minigame;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>
/// Cakes for the whole town: everybody carries up to three of each to the door that has ordered them, and all points count together.
/// A goose thinks that some of them are hers.
/// </summary>
sealed class DeliveryKing : MiniGame
{
    public const int MostOfAKind = 3;

    /// <summary>A door has the number of its cake and this.</summary>
    const int ToDoor = 10;

    // Rows of the tables of units and effects.
    const int Goose = 40961, Dazed = 9431, Fast = 9432, Unseen = 9433, OnYourFeet = 9459, Dog = 11900001, Cat = 11900002;

    const double Hand = 3, Pounce = 1.2, Hiss = 7;

    static readonly TimeSpan s_fullBeak = TimeSpan.FromSeconds(9), s_look = TimeSpan.FromSeconds(0.3);

    /// <summary>Between the trays and the far doors.</summary>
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

    /// <summary>What all have delivered.</summary>
    int Total => Entrants.Sum(miniGamePlayer => miniGamePlayer.Points);

    /// <summary>How many of a cake somebody carries.</summary>
    public int Carries(MiniGamePlayer miniGamePlayer, int cake) => m_loads.GetValueOrDefault(miniGamePlayer)?.GetValueOrDefault(cake) ?? 0;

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
        if (Step != Event_Zone_Step_e.Started || by.IsStunned
            || Entrants.FirstOrDefault(miniGamePlayer => miniGamePlayer.UnitId == fallen)?.Avatar is not { IsStunned: true } friend
            || friend == by || friend.Position.DistanceTo(by.Position) > Hand)
            return false;
        Server.Get<SkillBuffs>().Attach(friend, by, OnYourFeet);
        return true;
    }

    protected override IBotAI MindOf(MiniGamePlayer neighbour) => new DeliveryKingAI(Server, this, neighbour);

    /// <summary>All carry for the same town.</summary>
    protected override bool IsAgainstOthers => false;

    /// <summary>The prize is the same for all, and what all have earned.</summary>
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

    /// <summary>A pet's help: dogs run ahead, and no goose crosses a cat.</summary>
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
            if (m_busy.GetValueOrDefault(bird) <= Server.Now)
                m_busy[bird] = Server.Now + Hunt(bird, nest);
        }
    }

    protected override void OnArrived(Avatar avatar)
    {
        base.OnArrived(avatar);
        if (Of(avatar) is { } miniGamePlayer)
            TellLoad(miniGamePlayer);
    }

    /// <summary>What somebody has delivered stays with the others.</summary>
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

    /// <summary>With new points, and when it begins anew, his game has forgotten all that he carries.</summary>
    void TellLoad(MiniGamePlayer miniGamePlayer)
    {
        foreach ((int cake, int count) in m_loads.GetValueOrDefault(miniGamePlayer) ?? [])
            Tell(miniGamePlayer, cake, count);
    }

    static void Tell(MiniGamePlayer miniGamePlayer, int cake, int count) =>
        miniGamePlayer.Avatar!.Player.Send(new sn_minigame_delivery_count { Gimmick_meta_id = cake, Count = count });

    TimeSpan Hunt(Creature bird, Position nest)
    {
        MiniGamePlayer? prey = Entrants.Where(miniGamePlayer => miniGamePlayer is { IsHere: true, Avatar: { IsStunned: false } avatar }
            && m_loads.GetValueOrDefault(miniGamePlayer)?.Count > 0
            && avatar.Position.DistanceTo(nest) < Hiss && !avatar.Buffs.Exists(buff => buff.Row.Meta_id == Unseen))
            .MinBy(miniGamePlayer => miniGamePlayer.Avatar!.Position.DistanceTo(bird.Position));
        if (prey?.Avatar is not { } carrier)
        {
            if (bird.Position.DistanceTo(nest) > Pounce)
                Go(bird, nest);
            return s_look;
        }
        if (carrier.Position.DistanceTo(bird.Position) > Pounce)
        {
            Go(bird, carrier.Position);
            return s_look;
        }
        Server.Get<SkillBuffs>().Attach(carrier, bird, Dazed);
        // Some shrug geese off.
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
