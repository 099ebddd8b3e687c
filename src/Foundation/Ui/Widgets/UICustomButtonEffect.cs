/*
 * Translates input events and activation changes of a node into calls of Play, according to the
 * one trigger that is set. Play asks the effect manager for a one-shot effect attached to the node
 * and keeps its FxClear, so that Return can hand it back before the next effect or on destruction.
 * Press and hover share Follow, and selection is treated as hovering.
 */
using Ardo.Options;

namespace Ardo.Ui;

/// <summary>Plays an effect when its node is clicked, pressed, hovered or selected.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UICustomButtonEffect : Component, IClick, IPress, IHover, ISelect
{
    public Trigger trigger;
    public string m_EffectName = "";

    /// <summary>The widget above which the effect is drawn.</summary>
    public Widget? m_BaseOrder;

    /// <summary>Whether the effect plays in the centre of the node's widget.</summary>
    public bool m_checkCenter;

    public Vector3 EffectPosition;

    Button? m_button;
    FxClear? m_fxClick;
    bool mIsOver;

    public enum Trigger
    {
        OnClick = 0,
        OnMouseOver = 1,
        OnMouseOut = 2,
        OnPress = 3,
        OnRelease = 4,
        /// <summary>
        /// No event handler here reacts to this value; the effect starts only when Play is called
        /// directly.
        /// </summary>
        Custom = 5,
        OnEnable = 6,
        OnDisable = 7,
    }

    /// <summary>
    /// A node without a button counts as enabled.
    /// </summary>
    bool CanPlay => Enabled && (m_button.Live()?.isEnabled ?? true);

    public void Play()
    {
        if (m_EffectName.Length == 0 || EffectManager.Instance is not { } effects) return;
        // Hands back the previous effect first, so that quick repeated clicks don't lose track of
        // one that is still playing.
        Return();
        PlayEffectInfo info =
            new(m_EffectName, EffectPlayTypes.Oneshot, Node, EffectPosition, default, default, 0, bAttached: true, bUIEffect: true);
        if (effects.PlayEffect(info, busePatch: m_EffectName.StartsWith("bundle/"), alwaysPlay: true) is not { } effect) return;
        m_fxClick = effect.Get<FxClear>();
        foreach (Node part in effect.Children) PutAbove(part);
    }

    public void OnClick()
    {
        if (trigger == Trigger.OnClick && CanPlay) Play();
    }

    public void OnPress(bool pressed) => Follow(pressed, Trigger.OnPress, Trigger.OnRelease);

    public void OnHover(bool over) => Follow(over, Trigger.OnMouseOver, Trigger.OnMouseOut);

    public void OnSelect(bool selected)
    {
        // Gaining the selection counts as hovering only with a controller, but losing it always
        // ends the hovering.
        if (CanPlay && (!selected || UiCamera.Scheme == ControlScheme.Controller)) OnHover(selected);
    }

    protected override void OnEnabled()
    {
        if (trigger == Trigger.OnEnable) Play();
    }

    protected override void Start()
    {
        m_button = Node.Get<Button>();
        // For a widget of 200 by 100 this gives (100, -50), which is the centre if the node's
        // origin is the top left corner.
        if (m_checkCenter && Node.Get<Widget>() is { } widget) EffectPosition = new(widget.Width * 0.5f, widget.Height * -0.5f, 0);
    }

    protected override void OnDisabled()
    {
        if (trigger == Trigger.OnDisable) Play();
    }

    protected override void OnDestroyed() => Return();

    void Follow(bool on, Trigger begin, Trigger end)
    {
        // Repeated reports of the same state are ignored for a begin trigger, so a held press
        // plays once. The state is stored even if CanPlay is false.
        if (trigger == begin && on == mIsOver) return;
        if (trigger == begin) mIsOver = on;
        if (trigger == (on ? begin : end) && CanPlay) Play();
    }

    void Return()
    {
        if (m_fxClick.Live() is { Node.ActiveInTree: true } playing) EffectManager.Instance?.RestoreEffect(playing);
        m_fxClick = null;
    }

    void PutAbove(Node part)
    {
        UIParticleWidget widget = part.GetOrAddComponent<UIParticleWidget>();
        // Parts at every level get the same depth, one above the base widget.
        if (m_BaseOrder.Live() is { } below) widget.SetDepth(below.Depth + 1);
        foreach (Node child in part.Children) PutAbove(child);
    }
}
