using Ardo.Data;
using Ardo.Options;
using Ardo.Wire;
using Ardo.World;
using buff_meta;

namespace Ardo.Content;

/// <summary>A racer: progress, rank and active effects. Board and result share the same objects.</summary>
public sealed class RacingUserData(int instanceId)
{
    /// <summary>Rank of a racer who didn't reach the goal.</summary>
    public const int NO_RANK = 9;

    const string UP = ConfigData.RACING_MINIGAME_MISSILE_UP_PATH, DOWN = ConfigData.RACING_MINIGAME_MISSILE_DOWN_PATH,
        HIT = ConfigData.RACING_MINIGAME_MISSILE_HIT_PATH, FLOUR_UP = ConfigData.RACING_MINIGAME_BLIND_UP_PATH,
        FLOUR_HIT = ConfigData.RACING_MINIGAME_BLIND_HIT_PATH;
    const float SHIELD = 5, WARNING = 3, FALL = 0.4f;

    double m_shieldEnd, m_warningEnd;
    bool m_bFound;

    public int GetInstancID => instanceId;

    /// <summary>Distance covered along the track, in metres.</summary>
    public double Way { get; private set; }

    public float RemainDistance { get; set; }

    /// <summary>The rank, from 1; 0 before it is known.</summary>
    public int Rank { get; set; }

    public int RewardPoint { get; set; }

    /// <summary>Time to the goal in milliseconds; 0 for a racer who hasn't reached it.</summary>
    public int PlayTime { get; set; }

    /// <summary>Whether an item is flying at the racer.</summary>
    public bool IsTarget { get; set; }

    public bool IsShield { get; private set; }

    public bool IsWarned { get; private set; }

    public UnitController? GetUnit => UnitManager.Instance?.GetUnit(instanceId);

    /// <summary>The name, escaped for labels.</summary>
    public string UnitName => GetUnit?.p_UnitData.UnitName is { Length: > 0 } name ? KnownName = Label.Escape(name) : KnownName;

    /// <summary>The last known name, for racers whose units aren't visible.</summary>
    string KnownName { get; set; } = "";

    /// <summary>
    /// Updates the distance covered from a position. The first call searches the whole track, because the race may have been running for a while.
    /// </summary>
    public void Follow(RaceTrack track, TimeSpan ridden, double x, double y, double z) =>
        (Way, m_bFound) = (m_bFound ? track.Follow(Way, x, y, z) : track.Find(ridden, x, y, z), true);

    /// <summary>Ends shield and warning when their time is over.</summary>
    public void Update()
    {
        if (IsShield && Clock.WallTime >= m_shieldEnd) IsShield = false;
        if (!IsWarned || Clock.RealTime < m_warningEnd) return;
        IsWarned = false;
        MessageSender.Instance.RacingAttackWarning(false);
    }

    public void UseShieldItem(int buffMetaId)
    {
        IsShield = true;
        m_shieldEnd = Clock.WallTime + DurationOf(buffMetaId);
        Attach(ConfigData.RACING_MINIGAME_SHIELD_PATH);
    }

    /// <summary>Returns the duration of an effect in seconds.</summary>
    public static float DurationOf(int buffMetaId) =>
        MetaTable.Instance.Get<buff_data>(buffMetaId)?.Level_data_list is [var level, ..] ? level.Duration_time * 0.001f : SHIELD;

    public void AttackWarning()
    {
        (IsWarned, m_warningEnd) = (true, Clock.RealTime + WARNING);
        MessageSender.Instance.RacingAttackWarning(true);
    }

    public void Throw(bool isFlour) => Attach(isFlour ? FLOUR_UP : UP);

    public void UseBoostItem() => Attach(ConfigData.RACING_MINIGAME_SPEEDGAGE_UP_PATH);

    public void PlayShieldDown() => Attach(ConfigData.RACING_MINIGAME_SHIELD_DOWN_PATH);

    /// <summary>Shows that a thrown item has hit the racer, or that it was fended off. <paramref name="hit"/> is called only after a hit.</summary>
    public void MissionResult(bool success, bool isFlour, Action hit)
    {
        IsTarget = false;
        if (GetUnit is not { } unit) return;
        Attach(isFlour ? FLOUR_UP : DOWN);
        unit.After(FALL, () =>
        {
            if (!success || IsShield) PlayShieldDown();
            else
            {
                Attach(isFlour ? FLOUR_HIT : HIT);
                hit();
            }
        });
    }

    void Attach(string path)
    {
        if (GetUnit is { } unit)
            EffectManager.Instance.PlayEffect(new(path, EffectPlayTypes.Oneshot, unit.p_Transform, default, default, default, instanceId, bAttached: true,
                bUIEffect: false), busePatch: true, alwaysPlay: false);
    }
}
