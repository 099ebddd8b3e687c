using Ardo.Data;
using Ardo.Wire;
using buff_meta;

namespace Ardo.World;

/// <summary>A stay whose blessing grows: how long it has lasted, and how far the next step is.</summary>
public sealed class TimeStepInfo
{
    const int PROGRESS = 22320, WHOLE = 100;

    readonly long m_lSince;

    /// <param name="buffMetaId">What it gives; 0 for nothing.</param>
    /// <param name="steps">Seconds at which each step is reached.</param>
    /// <param name="since">When it began, by the server's clock: before now for whoever comes back to it.</param>
    public TimeStepInfo(int buffMetaId, IEnumerable<ConfigManager.bathtime> steps, long since)
    {
        (BuffMetaId, ListStepMin, m_lSince) = (buffMetaId, [.. steps.Select(step => step.stay_time_sec)], since);
        Told = Step;
        int family = MetaTable.Instance.Get<buff_data>(buffMetaId)?.Group ?? 0;
        CurrentBuffLevel = family == 0 ? 0 : UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo.GetBuffItemToGroupId(family)?.buffInfo2.Buff_level ?? 0;
    }

    public int BuffMetaId { get; }

    public IReadOnlyList<int> ListStepMin { get; }

    /// <summary>The step that the player had from before; a smaller one doesn't replace it.</summary>
    public int CurrentBuffLevel { get; }

    /// <summary>The last step that he was told of.</summary>
    public int Told { get; set; }

    public int Step => HotSpotBuffs.StepAt(ListStepMin, StayTime);

    public bool IsMax => Step >= ListStepMin.Count;

    /// <summary>The share of the way to the next step; whole at the last.</summary>
    public float Value
    {
        get
        {
            int step = Step, before = step == 0 ? 0 : ListStepMin[step - 1];
            return step >= ListStepMin.Count ? 1 : (StayTime - before) / (float)Math.Max(1, ListStepMin[step] - before);
        }
    }

    public string Desc => LocalizeText.Translation(PROGRESS, Math.Min(Step + 1, ListStepMin.Count), (int)(Value * WHOLE));

    /// <summary>Whether the next step is more than the player has.</summary>
    public string Grade => Step == CurrentBuffLevel ? ConfigData.STAT_NONE_ARROW_SPRITE_NAME
        : Step > CurrentBuffLevel ? ConfigData.STAT_UP_ARROW_SPRITE_NAME : ConfigData.STAT_DOWN_ARROW_SPRITE_NAME;

    int StayTime => (int)((TimeManager.ServerTicks - m_lSince) / TimeSpan.TicksPerSecond);
}
