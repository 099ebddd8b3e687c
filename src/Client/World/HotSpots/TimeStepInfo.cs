using Ardo.Data;
using Ardo.Wire;
using buff_meta;

namespace Ardo.World;

/// <summary>A player's stay at a hot spot or in a pool, during which a buff grows in steps.</summary>
public sealed class TimeStepInfo
{
    const int PROGRESS = 22320, WHOLE = 100;

    readonly long m_lSince;

    /// <param name="buffMetaId">Meta id of the buff; 0 for none.</param>
    /// <param name="steps">The times at which the steps are reached, in seconds.</param>
    /// <param name="since">Server time at which the stay began, in ticks. It is in the past after a reconnect or a change of channels.</param>
    public TimeStepInfo(int buffMetaId, IEnumerable<ConfigManager.bathtime> steps, long since)
    {
        (BuffMetaId, ListStepMin, m_lSince) = (buffMetaId, [.. steps.Select(step => step.stay_time_sec)], since);
        LastAnnounced = Step;
        CurrentBuffLevel = HeldLevel;
    }

    public int BuffMetaId { get; }

    public IReadOnlyList<int> ListStepMin { get; }

    /// <summary>The level of the buff that the player had before the stay, as long as he has it. A lower step doesn't replace it.</summary>
    public int CurrentBuffLevel { get; private set; }

    /// <summary>The last step that was announced to the player.</summary>
    public int LastAnnounced { get; set; }

    public int Step => HotSpotBuffs.StepAt(ListStepMin, StayTime);

    public bool IsMax => Step >= ListStepMin.Count;

    /// <summary>The progress to the next step from 0 to 1; 1 at the last step.</summary>
    public float Value
    {
        get
        {
            int step = Step, before = step == 0 ? 0 : ListStepMin[step - 1];
            return step >= ListStepMin.Count ? 1 : (StayTime - before) / (float)Math.Max(1, ListStepMin[step] - before);
        }
    }

    public string Desc => LocalizeText.Translation(PROGRESS, Math.Min(Step + 1, ListStepMin.Count), $"{(int)(Value * WHOLE):00}");

    /// <summary>Resets <see cref="CurrentBuffLevel"/> once the player has lost that buff.</summary>
    public void CheckCurrentBuff()
    {
        if (HeldLevel == 0) CurrentBuffLevel = 0;
    }

    /// <summary>The sprite of an arrow that compares the reached step with <see cref="CurrentBuffLevel"/>.</summary>
    public string Grade => Step == CurrentBuffLevel ? ConfigData.STAT_NONE_ARROW_SPRITE_NAME
        : Step > CurrentBuffLevel ? ConfigData.STAT_UP_ARROW_SPRITE_NAME : ConfigData.STAT_DOWN_ARROW_SPRITE_NAME;

    /// <summary>The level of the buff of this kind that the player has now; 0 for none.</summary>
    int HeldLevel => MetaTable.Instance.Get<buff_data>(BuffMetaId) is not { Group: not 0 and var family } ? 0
        : UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo.GetBuffItemToGroupId(family)?.buffInfo2.Buff_level ?? 0;

    int StayTime => (int)((TimeManager.ServerTicks - m_lSince) / TimeSpan.TicksPerSecond);
}
