/*
 * Holds the step and state of one marker, and its subscriptions turn a new state into the effect
 * or the disabled sprite. The owning bar places it with Set and then drives State; Reset clears
 * both values but leaves the node as it is.
 */
namespace Ardo.Items;

/// <summary>A reward at its position on a progress bar.</summary>
public sealed class ProgressBarRewardItem : Component
{
    /// <summary>
    /// Lies below a Count of zero, so a plain comparison would treat an unused marker as reached.
    /// </summary>
    public const int NO_STEP = -1;

    public Sprite? m_sprDisable;
    public Label? m_lbCount;
    public Node? m_objEffect;

    readonly Observable<int> m_step = new(NO_STEP);
    readonly Observable<StateReward> m_stateReward = new(StateReward.None);

    public int Step => m_step.Value;

    /// <summary>State of the reward. A taken one can't become available again.</summary>
    public StateReward State
    {
        get => m_stateReward.Value;
        set
        {
            // The bar sets Complete for reached steps again at count changes, so this check is
            // what keeps taken rewards taken.
            if (State != StateReward.TakeReward || value != StateReward.Complete) m_stateReward.Value = value;
        }
    }

    public void Set(int step, float xPos)
    {
        m_step.Value = step;
        Node.LocalPosition = Node.LocalPosition with { X = xPos };
        Node.Active = true;
    }

    public void Reset()
    {
        m_step.Value = NO_STEP;
        m_stateReward.Value = StateReward.None;
    }

    public Observable<StateReward> ObserveStateChanged() => m_stateReward;

    protected override void OnCreated()
    {
        m_step.Subscribe(step => m_lbCount?.Text = step.ToString());
        m_stateReward.Subscribe(OnStateReward);
    }

    void OnStateReward(StateReward state)
    {
        m_objEffect?.Active = state == StateReward.Complete;
        m_sprDisable?.Active = state == StateReward.TakeReward;
    }
}
