namespace Ardo.Engine;

/// <summary>Calls its handlers when it is clicked, and shows by its picture what the player can do with it.</summary>
public class Button : Control, IClick
{
    /// <summary>What a button can look like.</summary>
    public enum State
    {
        Normal = 0,
        Hover = 1,
        Pressed = 2,
        Disabled = 3,
    }

    /// <summary>The button whose handlers run now.</summary>
    public static Button? Current => App.System<UiTouches>().Button;

    public Signal Clicked { get; } = new();

    /// <summary>It answers what its window asks, or says that one has read it: Enter presses it.</summary>
    public bool Enter { get; set; }

    /// <summary>It is struck in play like a key, again and again: what it means stays the same, so it is nothing new when it comes back.</summary>
    public bool Steady { get; set; }

    /// <summary>Hears why a grey button can't be clicked, whenever somebody tries.</summary>
    public static Signal<string> Refused => App.System<UiTouches>().Refused;

    public State CurrentState { get; private set; }

    /// <summary>
    /// Why it can't be clicked now, in words for the player; "" when it can. While there is a reason it is grey, and tells it to whoever presses.
    /// </summary>
    [NotCopied]
    public string DisabledReason
    {
        get;
        set
        {
            if (value == field && (value.Length > 0 || isEnabled))
                return;
            field = value;
            Node.Get<TouchArea>()?.Enabled = true;
            SetState(value.Length > 0 ? State.Disabled : State.Normal, immediate: false);
        }
    } = "";

    /// <summary>Whether it can be clicked; also switches its touch area.</summary>
    [NotCopied]
    public virtual bool isEnabled
    {
        get => Enabled && DisabledReason.Length == 0 && (Node.Get<TouchArea>()?.Enabled ?? CurrentState != State.Disabled);
        set
        {
            if (DisabledReason.Length > 0)
                DisabledReason = "";
            if (Node.Get<TouchArea>() is { } area)
                area.Enabled = value;
            SetState(value ? State.Normal : State.Disabled, immediate: false);
        }
    }

    /// <summary>Name of the picture for the normal state; the others add "_hover", "_down" and "_off".</summary>
    [NotCopied]
    public string normalSprite { get => SpriteName; set => SpriteName = value; }

    private protected override State Mood => CurrentState;

    public virtual void SetState(State state, bool immediate)
    {
        CurrentState = state;
        Refresh(immediate);
    }

    public virtual void OnClick()
    {
        if (DisabledReason.Length > 0)
            Refused.Invoke(DisabledReason);
        if (!isEnabled)
            return;
        UiTouches touches = App.System<UiTouches>();
        Button? outer = touches.Button;
        touches.Button = this;
        Clicked.Invoke();
        touches.Button = outer;
    }

    public override void OnPress(bool pressed)
    {
        base.OnPress(pressed);
        Follow();
    }

    public override void OnHover(bool over)
    {
        base.OnHover(over);
        Follow();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (CurrentState != State.Disabled && !isEnabled)
            SetState(State.Disabled, immediate: true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (CurrentState != State.Disabled)
            SetState(State.Normal, immediate: true);
    }

    // A touch that left the button still holds it, but would not click it.
    void Follow()
    {
        if (CurrentState == State.Disabled)
            return;
        State next = Held && (Over || UiCamera.Scheme == ControlScheme.Touch) ? State.Pressed : Over ? State.Hover : State.Normal;
        if (next != CurrentState)
            SetState(next, immediate: false);
    }
}
