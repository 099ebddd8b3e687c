using abilitygroup_meta;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_event;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>A player's character in a zone.</summary>
public sealed partial class Avatar : Unit
{
    public Avatar(int id, unit_data row, Position position, Player player, Character character, Zone zone) : base(id, row, position, false)
    {
        Zone = zone;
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

    // How far the game may be from where the realm believes the character to be: what the line delays, and a little more.
    const double SlackSeconds = 1.5, SlackDistance = 3;

    const double Fidget = 0.1;

    /// <summary>Whoever stands as near to a fight is there.</summary>
    internal const double Nearby = 40;

    static readonly TimeSpan s_breath = TimeSpan.FromSeconds(5), s_calm = TimeSpan.FromSeconds(2), s_firm = TimeSpan.FromSeconds(2);

    /// <summary>What the longest talk takes, with its film, when one reads slowly.</summary>
    static readonly TimeSpan s_longestTalk = TimeSpan.FromMinutes(5);

    DateTime m_nextBreath;
    DateTime? m_struckAt;
    Position m_restPlace;
    DateTime m_restSince;

    public Player Player { get; }
    public Character Character { get; }
    public Zone Zone { get; }

    /// <summary>How often it may do things.</summary>
    public ActionLimits Limits => Character.Transient<ActionLimits>();

    /// <summary>When it looks round again.</summary>
    internal DateTime NextLook { get; set; }

    /// <summary>The units that the player's game has on its screen.</summary>
    public HashSet<Unit> Seen { get; } = [];

    /// <summary>What its level and class make of it.</summary>
    public required abilitygroup_data CombatStats { get; set; }

    /// <summary>What it has gained beside them, where a share of its own counts.</summary>
    internal StatBonuses? Bonuses { get; set; }

    public required FightingSpirit Spirit { get; set; }

    public RateLimit Hits => Limits.Hits;

    public RateLimit Shows => Limits.Shows;

    /// <summary>What the latest blow has done to it, until somebody has looked.</summary>
    public BeAttacked_e LastHitReaction { get; set; }

    DateTime m_firmUntil;

    /// <summary>
    /// Whether a foe's blow makes it reel. From then on it stands firm for a while, so that several foes in turn don't hold it for good; what throws it
    /// down always does.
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

    /// <summary>The skill that its player has begun last.</summary>
    public SkillCast? SkillCast { get; private set; }
    SkillCast? m_before;

    /// <summary>What it has done and borne since it came; a run goes on counting where its last body stopped.</summary>
    public CombatTotals Totals { get; set; } = new();

    /// <summary>Its player has taken along what doubles the reward of a run.</summary>
    public bool WantsDoubleReward { get; set; }

    /// <summary>Who offers to help this fallen character up.</summary>
    public Avatar? RevivalHelper { get; set; }

    /// <summary>What it works on.</summary>
    public GimmickCasting? Casting { get; set; }

    /// <summary>Where it stood before it was taken to a fight.</summary>
    public Position? ReturnPosition { get; set; }

    /// <summary>Takes it to a fight from which it may come back. Whoever asks again when he is there still finds the way home.</summary>
    internal void Visit(Position fight)
    {
        if (ReturnPosition is null || Position.DistanceTo(fight) > Nearby)
            ReturnPosition = Position;
        Warp(fight);
    }

    /// <summary>The warp points that it has been offered in this stay.</summary>
    public HashSet<int> Offered { get; private set; } = [];

    /// <summary>When each skill may be used again.</summary>
    public RollbackDictionary<int, DateTime> Ready => Limits.Ready;

    /// <summary>Monsters take turns: when the next one may begin its blow.</summary>
    public DateTime NextThreat { get; set; }

    /// <summary>For how long it has stood still, as far as those know who look again and again.</summary>
    public TimeSpan StoodStillFor(DateTime now)
    {
        if (Goal is not null || m_restPlace.DistanceTo(Position) > Fidget)
            (m_restPlace, m_restSince) = (Position, now);
        return now - m_restSince;
    }

    /// <summary>Frozen, dazed or shaken: it can neither walk nor strike.</summary>
    public bool IsStunned => Suffers(SyncVar.UNIT_STATE_STUN) || Suffers(SyncVar.UNIT_STATE_FREEZING) || Suffers(SyncVar.UNIT_STATE_SHOCK);

    /// <summary>Whether what lies on it leaves it this skill: who is hushed has his plain blows, and some skills help out of everything.</summary>
    public bool MayUse(skill_data skill) =>
        skill.Crowd_controler || (!IsStunned && (skill.SkillType == SkillType_e.Normal || !Suffers(SyncVar.UNIT_STATE_SILENCE)));

    bool Suffers(SyncVar state) => Variables.GetValueOrDefault(state) != 0;

    /// <summary>Where it stood when somebody began to speak, as its game says.</summary>
    public Position? ListensAt { get; set; }

    /// <summary>The realm knows who speaks there, or what there is to see.</summary>
    public bool HearsSomebody { get; private set; }

    /// <summary>What it hears is a film.</summary>
    public bool Watches { get; private set; }

    /// <summary>Where it has ended a part of its story. Talks that follow don't end this peace, only a step, a blow or time.</summary>
    public Position? PeaceAt { get; private set; }

    DateTime m_peaceSince;

    /// <summary>It holds a place, or guards somebody: nobody leaves it in peace meanwhile.</summary>
    public bool IsOnGuard { get; set; }

    /// <summary>Somebody talks to it, or it looks at a scene, and it has not gone on yet.</summary>
    public bool IsSpokenTo => ListensAt?.DistanceTo(Position) < 1;

    /// <summary>No foe strikes it. Players who fight each other know no such peace, and whoever strikes has none.</summary>
    public bool IsListening => Casting is null && !IsOnGuard && Zone.Run?.IsSurvival != true
        && Zone.Now - m_peaceSince < s_longestTalk && !(Zone.Now - m_struckAt < s_calm)
        && ((IsSpokenTo && HearsSomebody) || PeaceAt?.DistanceTo(Position) < 1);

    /// <summary>Its game says that somebody speaks to it, or shows it something.</summary>
    public void Listen(bool isKnown, DateTime now, bool isFilm = false) =>
        (ListensAt, HearsSomebody, Watches, m_peaceSince) = (Position, isKnown, isFilm, now);

    /// <summary>Has ended a part of its story.</summary>
    public void Rest(DateTime now) => (PeaceAt, m_peaceSince) = (Position, now);

    /// <summary>A blow of its own has met somebody.</summary>
    internal void HasStruck() => m_struckAt = Zone.Now;

    public void Begin(SkillCast skillCast) => (m_before, SkillCast, ListensAt, PeaceAt) = (SkillCast, skillCast, null, null);

    /// <summary>The latest deed with this skill, or the one before it: its arrow may still fly.</summary>
    public SkillCast? SkillCastOf(int skill) => SkillCast?.Skill.Meta_id == skill ? SkillCast : m_before?.Skill.Meta_id == skill ? m_before : null;

    public bool Evades(DateTime now) => SkillCast?.Evades(now) == true;

    /// <summary>True once the player's game has loaded the zone.</summary>
    public bool IsReady { get; set; }

    /// <summary>False from an arrival on until the character stands on no exit.</summary>
    public bool MayExit { get; set; }

    /// <summary>The exit that the character has run up to, until it is a few steps away from there.</summary>
    public Exit? ClosedExit { get; set; }

    /// <summary>The player has been told why <see cref="ClosedExit"/> is closed.</summary>
    public bool KnowsWhyClosed { get; set; }

    public override string Name => Character.Name;

    public JobType_e Job(GameData data) => data.Find<character_meta.character_data>(Character.MetaId)?.JobType ?? 0;

    public override IReadOnlyDictionary<SyncVar, int> Shown => Variables.Where(v => PublicVariables.Holds(v.Key)).ToDictionary();
    public override long TeamId => TeamOf(Side);

    /// <summary>What a player's side is called in messages, whether anybody of it is there or not.</summary>
    public static long TeamOf(long side) => HostileTo(UnitType_e.Monster, UnitType_e.Boss) | side;

    /// <summary>What it fights with where all of a class are alike; null where its own strength counts.</summary>
    public abilitygroup_data? EqualizedStats { get; set; }

    /// <summary>Changes sides, on every screen.</summary>
    public void TakeSide(long side)
    {
        Side = side;
        Zone.Broadcast(this, new sn_zone_update_unit { Unit_instant_id = Id, Team_id = TeamId }, true);
    }

    /// <summary>Whether its game may claim this place. What it is granted beyond its walk is used up, and comes back as fast as it runs.</summary>
    public bool MayBeAt(Position position, DateTime now)
    {
        (double way, DateTime at) = Limits.MovementDebt;
        double leapt = Math.Max(0, way - (Speed * Math.Max(1, SpeedFactor) * (now - at).TotalSeconds)) + Position.DistanceTo(position);
        if (leapt > (Speed * SlackSeconds) + SlackDistance)
            return false;
        Limits.MovementDebt = (leapt, now);
        return true;
    }

    /// <summary>A step, a blow or a wound ends sitting, and the work on a herb.</summary>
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

    /// <summary>Puts the character elsewhere in its zone, on every screen.</summary>
    public void Warp(Position position)
    {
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

    /// <summary>Catches breath: some health returns while nobody strikes.</summary>
    public void Rest(DateTime now, int percent)
    {
        if (Hp == MaxHp || IsDead || now < m_nextBreath)
            return;
        // The first moment after a blow only starts the wait.
        if (m_nextBreath != default)
            Zone.SetVariables(this, (SyncVar.UNIT_HP, Math.Min(MaxHp, Hp + Math.Max(1, MaxHp * percent / 100))));
        m_nextBreath = Hp == MaxHp ? default : now + s_breath;
    }

    /// <summary>When it has struck, healed or been struck last.</summary>
    public DateTime FoughtAt { get; set; }

    /// <summary>Starts the wait for the next breath anew, and ends work, unless it was the place that hurt: nobody can step out of rising water.</summary>
    public void Hurt(Unit by)
    {
        FoughtAt = Zone.Now;
        m_nextBreath = default;
        if (by != this)
            Interrupt();
    }

    /// <summary>True when the last medicine has had its time; it then counts as taken. What came a little early waits longer for the next one.</summary>
    public bool TryUsePotion(DateTime now, int pause)
    {
        if (now + Combat.Slack < Limits.NextMedicine)
            return false;
        Limits.NextMedicine = (Limits.NextMedicine > now ? Limits.NextMedicine : now).AddMilliseconds(pause);
        return true;
    }

    /// <summary>Sets a 64-bit variable, which takes two places: the high half first.</summary>
    public void Set64(SyncVar first, long value)
    {
        Variables[first] = (int)(value >> 32);
        Variables[first + 1] = (int)value;
    }
}
