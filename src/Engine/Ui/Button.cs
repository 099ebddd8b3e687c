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

    public State CurrentState { get; private set; }

    /// <summary>Whether it can be clicked; also switches its touch area.</summary>
    [NotCopied]
    public virtual bool isEnabled
    {
        get => Enabled && (Node.Get<TouchArea>()?.Enabled ?? CurrentState != State.Disabled);
        set
        {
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
