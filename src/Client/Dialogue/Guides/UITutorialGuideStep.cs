namespace Ardo.Dialogue;

/// <summary>
/// Shows one step of a guide. The dark screen has a hole, which shrinks to the control that the step is about; an arrow points at it, and then the text is
/// typed. Until the text is complete, nothing else can be used, and a touch completes it. Then a hint says how to go on.
/// </summary>
public sealed class UITutorialGuideStep : Component
{
    /// <summary>Durations in seconds: the hole closing, and the arrow before the text begins.</summary>
    const float CLOSES = 0.35f, POINTS = 0.3f;

    /// <summary>How much larger the hole is than the control.</summary>
    const float RATIO = 16f / 15;

    /// <summary>Space around the text and between the box, the arrow and the control, in pixels.</summary>
    const int ASIDE = 42, ABOVE = 16, HINT = 22, ARROW = 34, GAP = 6;

    /// <summary>Distance of the box from the lower left corner while the step covers nothing.</summary>
    const int CORNER_X = 36, CORNER_Y = 186;

    public Node m_objHole = null!, m_objArrow = null!, m_objMsgBox = null!;
    public Node[] m_dim = [];
    public Sprite m_sprSelect = null!, m_sprBox = null!;
    public Label m_lbText = null!, m_objTouch = null!;
    public Typewriter m_writerEffect = null!;

    /// <summary>Covers the screen until the text is complete or, if a touch anywhere ends the step, until that touch.</summary>
    public Button m_boxBlock = null!;

    /// <summary>An invisible button over the control, for steps that are about a place on the screen instead of a button.</summary>
    public Button m_btnHere = null!;

    Node? m_target;
    string m_hint = "";
    bool m_covers, m_hurries, m_here;
    float m_open;

    /// <summary>Whether the text is complete, so that the player can go on.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Whether the step is visible and darkens the rest of the screen, which can't be used then.</summary>
    public bool IsCovering => Node.Active && m_covers;

    /// <summary>Whether a touch anywhere ends the step.</summary>
    public bool IsAnywhere => m_hint.Length > 0;

    /// <summary>
    /// Raised when the player touches the dark screen, or the control of a step that is about a place. Before the text is complete, a touch only completes it.
    /// </summary>
    public Signal Touched { get; } = new();

    /// <summary>Starts the step.</summary>
    /// <param name="text">The explanation.</param>
    /// <param name="target">The control that the step is about; null for none.</param>
    /// <param name="covers">Whether the rest of the screen is dark and can't be used. Otherwise the game goes on, and the text is at the lower left.</param>
    /// <param name="hint">The text that says that a touch anywhere ends the step; empty if it doesn't.</param>
    /// <param name="here">Whether a touch at the control's place ends the step, whatever is there.</param>
    /// <param name="textFirst">Whether the text is typed first, before the arrow points at the control and the hole closes on it.</param>
    public void Show(string text, Node? target, bool covers, string hint, bool here = false, bool textFirst = false)
    {
        Hide();
        // If the screen stays bright, the frame has its final size at once. A shrinking frame would distract the player whenever the lesson appears again after
        // an interruption.
        (m_target, m_covers, m_hint, m_here, m_hurries, m_open) = (target, covers, hint, here, false, target is null || !covers ? 0 : 1);
        m_lbText.Text = text;
        m_objTouch.Text = hint;
        Node.Active = true;
        foreach (Node dim in m_dim) dim.Active = covers;
        m_boxBlock.Node.Active = covers;
        m_objHole.Active = covers || target is not null;
        m_objArrow.Active = m_objMsgBox.Active = false;
        Place();
        UiCamera.Renew(Node);
        StartRoutine(coShow(textFirst));
    }

    /// <summary>Blocks the screen while the next step is being prepared.</summary>
    public void Block()
    {
        Hide();
        m_objHole.Active = m_objArrow.Active = m_objMsgBox.Active = false;
        m_boxBlock.Node.Active = Node.Active = true;
    }

    public void Hide()
    {
        StopRoutines();
        (m_target, IsReady) = (null, false);
        Node.Active = m_btnHere.Node.Active = false;
    }

    /// <summary>Points at another control, for example because the first one has opened the list that contains the second.</summary>
    public void Aim(Node? target)
    {
        m_target = target;
        m_objHole.Active = m_covers || target is not null;
    }

    /// <summary>Handles a touch: shows the whole text at once or, if the text is complete, ends the step.</summary>
    [Bound]
    public void OnClick()
    {
        if (IsReady)
        {
            Touched.Invoke();
            return;
        }
        m_hurries = true;
        m_writerEffect.Finish();
    }

    /// <summary>Replaces the text, for example because the player uses a controller now.</summary>
    public void Say(string text) => m_lbText.Text = text;

    protected override void Update() => Place();

    IEnumerator coShow(bool textFirst)
    {
        float pause = m_target is null ? 0 : POINTS;
        if (textFirst)
        {
            Write();
            while (m_writerEffect.Running) yield return null;
            m_objArrow.Active = m_target is not null;
            for (float wait = pause; wait > 0 && !m_hurries; wait -= Clock.Delta) yield return null;
        }
        for (; m_open > 0 && m_target is not null && !m_hurries; m_open -= Clock.Delta / CLOSES) yield return null;
        m_open = 0;
        m_objArrow.Active = m_target is not null;
        for (float wait = pause; wait > 0 && !m_hurries; wait -= Clock.Delta) yield return null;
        if (!textFirst)
        {
            Write();
            while (m_writerEffect.Running) yield return null;
        }
        m_objTouch.Node.Active = m_boxBlock.Node.Active = IsAnywhere;
        m_btnHere.Node.Active = m_here;
        IsReady = true;
    }

    void Write()
    {
        m_objMsgBox.Active = true;
        m_objTouch.Node.Active = false;
        m_writerEffect.Enabled = true;
        m_writerEffect.Restart();
        if (m_hurries) m_writerEffect.Finish();
    }

    /// <summary>Keeps hole, arrow and text at the control, which may move.</summary>
    void Place()
    {
        (Vector2 middle, Vector2 size) = Measure();
        // Whole pixels, since a light line would be visible between dark areas that don't meet exactly.
        float wide = MathF.Round(float.Lerp(size.X * RATIO, Canvas.Width, m_open)), high = MathF.Round(float.Lerp(size.Y * RATIO, Canvas.Height, m_open));
        Vector2 hole = Vector2.Lerp(middle, default, m_open);
        m_objHole.LocalPosition = new(hole, 0);
        (m_sprSelect.Width, m_sprSelect.Height) = ((int)(wide / RATIO), (int)(high / RATIO));
        m_btnHere.Node.Get<Widget>()!.SetSize(m_sprSelect.Width, m_sprSelect.Height);
        float far = m_dim[0].Get<Widget>()!.Width / 2f;
        ReadOnlySpan<(float X, float Y)> sides = [(-far - (wide / 2), 0), (far + (wide / 2), 0), (0, far + (high / 2)), (0, -far - (high / 2))];
        for (int i = 0; i < m_dim.Length; i++)
        {
            m_dim[i].LocalPosition = new(sides[i].X, sides[i].Y, 0);
            // The dark areas above and below are only as wide as the hole; otherwise they would overlap the dark areas at its sides.
            if (i > 1) m_dim[i].Get<Widget>()!.Width = (int)wide;
        }
        PlaceBox(middle, size * RATIO / 2);
    }

    /// <summary>
    /// Returns the centre and the size of the control. Without a visible control, the size is 0 and the centre is outside the screen, so that the whole screen
    /// is dark.
    /// </summary>
    (Vector2 Middle, Vector2 Size) Measure()
    {
        if (m_target.Live() is not { ActiveInTree: true } target || target.Get<UiRect>() is not { } rect) return (new(Canvas.Width, 0), default);
        Vector3 middle = Node.ToLocal((rect.Corners[0] + rect.Corners[2]) / 2), corner = Node.ToLocal(rect.Corners[2]);
        return (new(middle.X, middle.Y), 2 * new Vector2(Math.Abs(corner.X - middle.X), Math.Abs(corner.Y - middle.Y)));
    }

    /// <summary>Places the text above or below the control, or beside a tall one, and the arrow between them.</summary>
    /// <param name="control">The control's centre.</param>
    /// <param name="reach">Half of the control's size.</param>
    void PlaceBox(Vector2 control, Vector2 reach)
    {
        Vector2 text = m_lbText.TextSize;
        int hint = IsAnywhere ? HINT : 0;
        m_sprBox.SetSize((int)Math.Max(text.X, hint > 0 ? m_objTouch.TextSize.X : 0) + (2 * ASIDE), (int)text.Y + (2 * ABOVE) + hint);
        m_lbText.Node.LocalPosition = new(0, hint / 2f, 0);
        m_objTouch.Node.LocalPosition = new(0, (-m_sprBox.Height / 2f) + ABOVE, 0);
        Vector2 half = new Vector2(m_sprBox.Width, m_sprBox.Height) / 2, room = (new Vector2(Canvas.Width, Canvas.Height) / 2) - half - new Vector2(GAP);
        Vector2 upright = control.Y > 0 ? -Vector2.UnitY : Vector2.UnitY, aside = control.X > 0 ? -Vector2.UnitX : Vector2.UnitX;
        Vector2 way = !Fits(upright) && Fits(aside) ? aside : upright, box = Vector2.Clamp(PlaceAt(way), -room, room);
        // Without enough room, the box covers a part of the control, and the arrow points into it.
        float back = m_covers ? Vector2.Dot(box - PlaceAt(way), way) : 0;
        m_objArrow.LocalPosition = new(control + (way * (reach + new Vector2(GAP + (ARROW / 2) + back))), 0);
        m_objArrow.LocalAngles = new(0, 0, way.X > 0 ? 180 : -90 * way.Y);
        m_objMsgBox.LocalPosition = !m_covers ? new(CORNER_X + half.X - (Canvas.Width / 2f), CORNER_Y + half.Y - (Canvas.Height / 2f), 0)
            : m_target is null ? default : new(box, 0);

        Vector2 PlaceAt(Vector2 way) => control + (way * (reach + half + new Vector2(ARROW + (2 * GAP))));

        bool Fits(Vector2 way) => Math.Abs(Vector2.Dot(PlaceAt(way), way)) <= Vector2.Dot(room, Vector2.Abs(way));
    }
}
