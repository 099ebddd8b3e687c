/*
 * Keeps a progress bar, its count label, the reward markers and the take button in line with Count
 * and CountMax. A change to either value redraws the bar and sets reached markers to Complete, and
 * a marker's state change then switches the take button. Call SetRewardInfo first and set Count
 * afterwards, because SetRewardInfo resets Count to zero.
 */
namespace Ardo.Items;

/// <summary>A progress bar with a reward at each step, and one button that takes all reached rewards.</summary>
public sealed class ProgressBarReward : Component
{
    public Bar m_pbBar = null!;
    public Label? m_lbCount;
    public Button? m_takeButton;
    public Node? m_takeButtonDisable;
    public List<ProgressBarRewardItem> m_rewardItems = [];

    readonly Observable<int> m_count = new(0);
    readonly Observable<int> m_countMax = new(1);

    public int Count { get => m_count.Value; set => m_count.Value = value; }

    public int CountMax { get => m_countMax.Value; set => m_countMax.Value = value; }

    public void Initialize(Action onTake) => m_takeButton?.Clicked.Add(onTake);

    public void Reset()
    {
        (CountMax, Count) = (0, 0);
        // Comes after the counts, because setting CountMax runs the update with the old Count,
        // which can set markers to Complete again.
        foreach (ProgressBarRewardItem item in m_rewardItems) item.Reset();
    }

    /// <summary>Sets the steps and marks them on the bar.</summary>
    public void SetRewardInfo(IReadOnlyList<int> completeStep, IReadOnlyList<int>? takeStep)
    {
        Reset();
        // The last step serves as the maximum, so the steps must ascend; GetPosition below divides
        // by it.
        CountMax = completeStep.LastOrDefault();
        foreach ((ProgressBarRewardItem item, int step) in m_rewardItems.Zip(completeStep)) item.Set(step, GetPosition(step));
        SetTakeReward(takeStep);
    }

    public void SetTakeReward(IReadOnlyList<int>? takeStep)
    {
        foreach (int step in takeStep ?? []) m_rewardItems.Find(item => item.Step == step)?.State = StateReward.TakeReward;
    }

    /// <summary>Marks all reached rewards as taken.</summary>
    public void TakeRewardAll()
    {
        foreach (ProgressBarRewardItem item in m_rewardItems)
            if (item.Step <= Count) item.State = StateReward.TakeReward;
    }

    /// <summary>
    /// With a width of 200 and a CountMax of 50, step 20 lies at 80. Math.Max prevents a division
    /// by zero after Reset.
    /// </summary>
    public float GetPosition(int step) => m_pbBar.Width * step / (float)Math.Max(1, CountMax);

    protected override void OnCreated()
    {
        foreach (ProgressBarRewardItem item in m_rewardItems) _ = item.ObserveStateChanged().Subscribe(_ => OnStateChanged());
        // Skips the initial call, since the next subscription already draws the first state.
        m_count.Subscribe(_ => OnUpdateProgress(), skipFirst: true);
        m_countMax.Subscribe(_ => OnUpdateProgress());
    }

    void OnUpdateProgress()
    {
        m_lbCount?.Text = $"({Count}/{CountMax})";
        m_pbBar.Value = Count / (float)Math.Max(1, CountMax);
        foreach (ProgressBarRewardItem item in m_rewardItems)
            if (item.Step != ProgressBarRewardItem.NO_STEP && item.Step <= Count) item.State = StateReward.Complete;
    }

    void OnStateChanged()
    {
        bool any = m_rewardItems.Exists(item => item.State == StateReward.Complete);
        m_takeButton?.Active = any;
        m_takeButtonDisable?.Active = !any;
    }
}
