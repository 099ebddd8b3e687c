using abilitygroup_meta;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_event;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>A character in a zone. Its player may also be a bot.</summary>
public sealed partial class Avatar : Unit
{
    public Avatar(int id, unit_data row, Zone zone, Position position, Player player, Character character) : base(id, row, zone, position, false)
    {
        Player = player;
        Character = character;
        Variables[SyncVar.UNIT_LEVEL] = character.Level;
        Variables[SyncVar.PC_HAIR_COLOR_INDEX] = character.HairColor;
        Variables[SyncVar.PC_EYE_COLOR_INDEX] = character.EyeColor;
        Variables[SyncVar.PC_SKIN_COLOR_INDEX] = character.SkinColor;
        Wallet.Show(character, Variables);
        Variables[SyncVar.PC_AUTO_RECOVERY_ITEM] = character.AutoPotion;
        Variables[SyncVar.PC_MAX_INVENTORY_ITEM] = character.BagSize;
        Variables[SyncVar.PC_DUNGEON_REVIVE_CNT] = -1;
        Set64(SyncVar.PC_DB_ID1, character.Id);
        Set64(SyncVar.PC_EXP1, character.Exp);
        Smelting.TranscendCapsules.Show(this);
    }

    public const int InventorySize = 100;

    // How far a position from the client may be ahead of the server's position of the character: the distance that the character covers in SlackSeconds, plus
    // SlackDistance in metres.
    const double SlackSeconds = 1.5, SlackDistance = 3;

    const double Fidget = 0.1;

    /// <summary>A character within this many metres of a fight counts as taking part in it.</summary>
    internal const double Nearby = 40;

    static readonly TimeSpan s_breath = TimeSpan.FromSeconds(5), s_firm = TimeSpan.FromSeconds(2), s_warp = TimeSpan.FromSeconds(0.75);

    DateTime m_nextBreath, m_warpedAt;
    Position m_restPlace;
    DateTime m_restSince;

    public Player Player { get; }
    public Character Character { get; }

    public ActionLimits Limits => Character.Transient<ActionLimits>();

    /// <summary>When the list of units in sight is next updated.</summary>
    internal DateTime NextLook { get; set; }

    /// <summary>The units that the player's client shows at present.</summary>
    public HashSet<Unit> VisibleUnits { get; } = [];

    public override required abilitygroup_data CombatStats { get; set; }

    /// <summary>The character's stat bonuses, without the base stats of its class and level. Used by calculations that need a single bonus.</summary>
    internal StatBonuses? Bonuses { get; set; }

    public required FightingSpirit Spirit { get; set; }

    public RateLimit Hits => Limits.Hits;

    public RateLimit Shows => Limits.Shows;

    /// <summary>What the latest hit has done to the character. The tutorials read and reset it; for bots, <see cref="Bots.CombatAI"/> does.</summary>
    public BeAttacked_e LastHitReaction { get; set; }

    DateTime m_firmUntil;

    /// <summary>
    /// Whether a hit makes the character stagger. After staggering, the character can't stagger again for a while, so that several monsters can't hold it for
    /// ever. Hits that knock the character down always have their effect.
    /// </summary>
    public bool Staggers(BeAttacked_e blow, DateTime now)
    {
        if (blow is not (BeAttacked_e.ATTACKED or BeAttacked_e.HIT_PUSHED))
            return true;
        if (now < m_firmUntil)
            return false;
        m_firmUntil = now + s_firm;
        return true;
    }

    /// <summary>The skill that the player has cast last; null for none.</summary>
    public SkillCast? SkillCast { get; private set; }
    SkillCast? m_before;

    /// <summary>The character's damage, healing, revivals and kills since it arrived in the zone. A reconnect doesn't reset them.</summary>
    public CombatTotals Totals { get; set; } = new();

    /// <summary>Whether the player has chosen to use an item that doubles the reward of a run.</summary>
    public bool WantsDoubleReward { get; set; }

    /// <summary>The character who offers to revive this dead one; null for none.</summary>
    public Avatar? RevivalHelper { get; set; }

    /// <summary>The work on an object that the character has begun; null for none.</summary>
    public GimmickCasting? Casting { get; set; }

    /// <summary>Where the character was before it was teleported to a fight; null if it wasn't.</summary>
    public Position? ReturnPosition { get; set; }

    /// <summary>The fight to which the character was teleported last. The character may have stayed there, and then keeps its return position.</summary>
    public Position LastFight { get; private set; }

    /// <summary>
    /// Teleports the character to a fight, or beside it if somebody stands there, and saves the old position so that the character can return there. If the
    /// character is already at the fight, the saved position isn't overwritten.
    /// </summary>
    internal void TeleportToFight(Position fight)
    {
        if (ReturnPosition is null || Position.DistanceTo(fight) > Nearby)
            ReturnPosition = Position;
        LastFight = fight;
        Warp(Zone.Beside(fight, this));
    }

    /// <summary>IDs of the warp points at which the character has stayed since it arrived in the zone or died there. Each is checked only once.</summary>
    public HashSet<int> CheckedWarpPoints { get; } = [];

    /// <summary>When each skill can be used again, by skill ID.</summary>
    public RollbackDictionary<int, DateTime> Ready => Limits.Ready;

    /// <summary>When the next monster may start an attack on this character. This way monsters attack one after the other.</summary>
    public DateTime NextThreat { get; set; }

    /// <summary>
    /// Returns for how long the character has stood still. It has to be called repeatedly, since each call compares the position with that of the last call.
    /// </summary>
    public TimeSpan StoodStillFor(DateTime now)
    {
        if (Goal is not null || m_restSince == default || m_restPlace.DistanceTo(Position) > Fidget)
            (m_restPlace, m_restSince) = (Position, now);
        return now - m_restSince;
    }

    /// <summary>Whether the character can neither walk nor attack.</summary>
    public bool IsStunned => HasState(SyncVar.UNIT_STATE_STUN) || HasState(SyncVar.UNIT_STATE_FREEZING) || HasState(SyncVar.UNIT_STATE_SHOCK);

    /// <summary>
    /// Whether the character can use a skill in spite of its status effects. Silence still allows normal attacks, and some skills can always be used.
    /// </summary>
    public bool MayUse(skill_data skill) =>
        skill.Crowd_controler || (!IsStunned && (skill.SkillType == SkillType_e.Normal || !HasState(SyncVar.UNIT_STATE_SILENCE)));

    bool HasState(SyncVar state) => Variables.GetValueOrDefault(state) != 0;

    internal DialogueState Dialogue { get; private set; } = new();

    /// <summary>
    /// Whether the character has to hold a place or guard an NPC for a quest. In this case monsters attack the character even during a dialogue.
    /// </summary>
    public bool IsOnGuard { get; set; }

    /// <summary>An NPC whom the player doesn't see at present, because the same person accompanies the character for a quest; null for none.</summary>
    public Creature? HiddenNpc { get; set; }

    /// <summary>Whether the character is in a dialogue or a scene, and hasn't moved since it began.</summary>
    public bool IsInDialogue => Dialogue.IsAt(Position);

    /// <summary>Whether monsters don't attack the character because of a dialogue or a scene.</summary>
    public bool IsProtectedByDialogue =>
        Casting is null && !IsOnGuard && Zone.Run?.IsSurvival != true && Dialogue.Protects(Position, Zone.Now);

    /// <summary>Called when the client reports a dialogue or a scene. <paramref name="isKnown"/> says whether the server could confirm it.</summary>
    public void BeginDialogue(bool isKnown, DateTime now, bool isFilm = false) => Dialogue.Begin(Position, isKnown, now, isFilm);

    public void Begin(SkillCast skillCast)
    {
        (m_before, SkillCast) = (SkillCast, skillCast);
        Dialogue.EndByAttack();
    }

    /// <summary>
    /// Returns the cast of this skill if it is one of the character's last two casts; otherwise null. Projectiles of the earlier cast may still be flying.
    /// </summary>
    public SkillCast? SkillCastOf(int skill) => SkillCast?.Skill.Meta_id == skill ? SkillCast : m_before?.Skill.Meta_id == skill ? m_before : null;

    public bool Evades(DateTime now) => SkillCast?.Evades(now) == true;

    /// <summary>Whether the player's client has loaded the zone.</summary>
    public bool IsReady { get; set; }

    /// <summary>
    /// Whether the character can use exits. A character who arrives on an exit can't use any until it has left that exit; otherwise it would be sent back at
    /// once.
    /// </summary>
    public bool MayExit { get; set; }

    /// <summary>The closed exit at which the character stands; null for none.</summary>
    public Exit? ClosedExit { get; set; }

    /// <summary>Whether the player has been told why <see cref="ClosedExit"/> is closed.</summary>
    public bool KnowsWhyClosed { get; set; }

    public override string Name => Character.Name;

    public JobType_e Job => Zone.Data.Find<character_meta.character_data>(Character.MetaId)?.JobType ?? 0;

    public override IReadOnlyDictionary<SyncVar, int> Shown => Variables.Where(v => PublicVariables.Holds(v.Key)).ToDictionary();
    public override long TeamId => TeamOf(Side);

    /// <summary>Returns the <see cref="Wire.TeamId"/> value of players on a side. Monsters and bosses are always their enemies.</summary>
    public static long TeamOf(long side) => HostileTo(UnitType_e.Monster, UnitType_e.Boss) | side;

    /// <summary>Stats that replace the character's own where all characters of a class are equal, as in the colosseum; null elsewhere.</summary>
    public abilitygroup_data? EqualizedStats { get; set; }

    /// <summary>Changes the character's side, and notifies everybody who sees it.</summary>
    public void TakeSide(long side)
    {
        Side = side;
        Zone.Broadcast(this, new sn_zone_update_unit { Unit_instant_id = Id, Team_id = TeamId }, true);
    }

    /// <summary>
    /// Whether the character can be at a position that its client reports. The client may be ahead by a limited distance. This allowance recovers as fast as
    /// the character can walk.
    /// </summary>
    public bool MayBeAt(Position position, DateTime now)
    {
        (double way, DateTime at) = Limits.MovementDebt;
        double leapt = Math.Max(0, way - (Speed * Math.Max(1, SpeedFactor) * (now - at).TotalSeconds)) + Position.DistanceTo(position);
        if (leapt > (Speed * SlackSeconds) + SlackDistance)
            return false;
        Limits.MovementDebt = (leapt, now);
        return true;
    }

    /// <summary>Ends sitting and the work on an object, because the character moves, attacks or was hit.</summary>
    public void Interrupt()
    {
        Variables.Remove(SyncVar.PC_SIT_ANI);
        if (Variables.Remove(SyncVar.PC_COSTUME_CHAIR_META_ID))
            Zone.Broadcast(this, new ardo_msg_inventory.sn_costume_chair_sit { UnitInstanceId = Id }, true);
        if (Casting is not { } work)
            return;
        Casting = null;
        Zone.Broadcast(this, new sn_casting_gimmick_cancel { Gimmick_instant_id = work.Gimmick.Id, Caster_instant_id = Id }, true);
    }

    /// <summary>
    /// Whether the character was teleported so recently that its client still shows it at the old place. Movement that the client reports then belongs there.
    /// </summary>
    public bool IsWarping => Zone.Now - m_warpedAt < s_warp;

    /// <summary>Teleports the character within its zone.</summary>
    public void Warp(Position position)
    {
        m_warpedAt = Zone.Now;
        Interrupt();
        Goal = null;
        Position = position;
        MayExit = false;
        Zone.Broadcast(this, new sn_event_warp
        {
            UnitInstanceId = Id,
            WarpArea = new() { X = position.X, Y = position.Y, Z = position.Z, Angle = position.Angle, Zone = Zone.Row.Meta_id },
        }, true);
    }

    /// <summary>Restores some health at regular intervals while nobody attacks the character, except in duels.</summary>
    public void Recover(DateTime now, int percent)
    {
        if (Hp == MaxHp || IsDead || now < m_nextBreath || new TeamId(TeamId).IsDuel || Zone.Run?.AllowsRecovery == false)
            return;
        // The first call after a hit only starts the interval.
        if (m_nextBreath != default)
            Zone.SetVariables(this, (SyncVar.UNIT_HP, Math.Min(MaxHp, Hp + Math.Max(1, MaxHp * percent / 100))));
        m_nextBreath = Hp == MaxHp ? default : now + s_breath;
    }

    /// <summary>When the character has last attacked, healed or been hit.</summary>
    public DateTime LastFightAt { get; set; }

    /// <summary>Until when monsters can't blind the character again.</summary>
    public DateTime SeesUntil { get; set; }

    /// <summary>
    /// Called when the character takes damage. This delays the recovery of health and interrupts work on an object. Damage by the surroundings, such as rising
    /// water, doesn't interrupt work.
    /// </summary>
    public void OnDamaged(Unit by)
    {
        LastFightAt = Zone.Now;
        m_nextBreath = default;
        if (by == this)
            return;
        // Whoever walks or attacks has got up before. After a hit, clients have to be told.
        if (Variables.GetValueOrDefault(SyncVar.PC_SIT_ANI) != 0)
            Zone.Broadcast(this, new sn_update_ani { Unit_instant_id = Id }, true);
        Interrupt();
    }

    /// <summary>
    /// Starts the cool-down of potions. Returns false if the last cool-down isn't over. A potion can be used slightly early; the missing time is then added to
    /// the next cool-down.
    /// </summary>
    public bool TryUsePotion(DateTime now, int pause)
    {
        if (now + Combat.Slack < Limits.NextMedicine)
            return false;
        Limits.NextMedicine = (Limits.NextMedicine > now ? Limits.NextMedicine : now).AddMilliseconds(pause);
        return true;
    }

    /// <summary>Sets a 64-bit value, which takes two variables: the high half comes first.</summary>
    public void Set64(SyncVar first, long value)
    {
        Variables[first] = (int)(value >> 32);
        Variables[first + 1] = (int)value;
    }
}
