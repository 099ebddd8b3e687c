using Ardo.Data;
using Ardo.Options;
using Ardo.Wire;
using Ardo.World;
using buff_meta;

namespace Ardo.Content;

/// <summary>Somebody in the race: how far he is, and what lies on him. Board and result show the same records.</summary>
public sealed class RacingUserData(int instanceId)
{
    /// <summary>Stands for no place at all.</summary>
    public const int NO_RANK = 9;

    const string UP = ConfigData.RACING_MINIGAME_MISSILE_UP_PATH, DOWN = ConfigData.RACING_MINIGAME_MISSILE_DOWN_PATH,
        HIT = ConfigData.RACING_MINIGAME_MISSILE_HIT_PATH;
    const float SHIELD = 5, WARNING = 3, FALL = 0.4f;

    double m_shieldEnd, m_warningEnd;
    bool m_bFound;

    public int GetInstancID => instanceId;

    /// <summary>Along the line of the race.</summary>
    public double Way { get; private set; }

    public float RemainDistance { get; set; }

    /// <summary>0 before the first places are known.</summary>
    public int Rank { get; set; }

    public int RewardPoint { get; set; }

    /// <summary>Milliseconds; 0 for whoever didn't arrive.</summary>
    public int PlayTime { get; set; }

    /// <summary>Something flies at him.</summary>
    public bool IsTarget { get; set; }

    public bool IsShield { get; private set; }

    public bool IsWarned { get; private set; }

    public UnitController? GetUnit => UnitManager.Instance?.GetUnit(instanceId);

    /// <summary>As labels print it.</summary>
    public string UnitName => GetUnit?.p_UnitData.UnitName is { Length: > 0 } name ? KnownName = Label.Escape(name) : KnownName;

    /// <summary>Whoever has ridden out of sight keeps his name.</summary>
    string KnownName { get; set; } = "";

    /// <summary>He is there now. Of whoever is new here it isn't known how he came there: the race may have gone on for long.</summary>
    public void Follow(RaceTrack track, TimeSpan ridden, double x, double y, double z) =>
        (Way, m_bFound) = (m_bFound ? track.Follow(Way, x, y, z) : track.Find(ridden, x, y, z), true);

    /// <summary>Shield and warning end by themselves.</summary>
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

    /// <summary>Seconds for which an effect lasts.</summary>
    public static float DurationOf(int buffMetaId) =>
        MetaTable.Instance.Get<buff_data>(buffMetaId)?.Level_data_list is [var level, ..] ? level.Duration_time * 0.001f : SHIELD;

    public void AttackWarning()
    {
        (IsWarned, m_warningEnd) = (true, Clock.RealTime + WARNING);
        MessageSender.Instance.RacingAttackWarning(true);
    }

    public void Throw() => Attach(UP);

    public void UseBoostItem() => Attach(ConfigData.RACING_MINIGAME_SPEEDGAGE_UP_PATH);

    public void PlayShieldDown() => Attach(ConfigData.RACING_MINIGAME_SHIELD_DOWN_PATH);

    /// <summary>What was thrown comes down, on him or on his lid.</summary>
    public void MissionResult(bool success, Action hit)
    {
        IsTarget = false;
        if (GetUnit is not { } unit) return;
        Attach(DOWN);
        unit.After(FALL, () =>
        {
            if (!success || IsShield) PlayShieldDown();
            else
            {
                Attach(HIT);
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
