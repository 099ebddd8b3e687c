namespace Ardo.Engine;

/// <summary>A button. Its sprite shows whether it can be clicked.</summary>
public class Button : Control, IClick
{
    /// <summary>The visual states of a button.</summary>
    public enum State
    {
        Normal = 0,
        Hover = 1,
        Pressed = 2,
        Disabled = 3,
    }

    /// <summary>The button whose Clicked handlers are running now, or null.</summary>
    public static Button? Current => App.System<UiTouches>().Button;

    public Signal Clicked { get; } = new();

    /// <summary>Whether the Enter key clicks this button, as for the confirming button of a window.</summary>
    public bool Enter { get; set; }

    /// <summary>
    /// Whether the button is pressed repeatedly during play, like a skill button. <see cref="MisclickGuard"/> then doesn't treat it as new when it reappears.
    /// </summary>
    public bool Steady { get; set; }

    /// <summary>Invoked with the reason when the player clicks a button or toggle that has a <see cref="DisabledReason"/>.</summary>
    public static Signal<string> Refused => App.System<UiTouches>().Refused;

    public State CurrentState { get; private set; }

    /// <summary>
    /// Why the button can't be clicked, as a text for the player; "" if it can. Setting a reason disables the button. A click on it then invokes <see
    /// cref="Refused"/>.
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

    /// <summary>Whether the button can be clicked. Setting it also switches its touch area.</summary>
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

    /// <summary>Name of the sprite for the normal state. The other states add "_hover", "_down" and "_off".</summary>
    [NotCopied]
    public string normalSprite { get => SpriteName; set => SpriteName = value; }

    private protected override State ShownState => CurrentState;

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

    // Updates the state. A pressed button returns to normal while the mouse is outside, since releasing it there wouldn't click.
    void Follow()
    {
        if (CurrentState == State.Disabled)
            return;
        State next = Held && (Over || UiCamera.Scheme == ControlScheme.Touch) ? State.Pressed : Over ? State.Hover : State.Normal;
        if (next != CurrentState)
            SetState(next, immediate: false);
    }
}
