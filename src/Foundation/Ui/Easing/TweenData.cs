/*
 * Carries tween settings from one node to another by value: Set reads a component into a struct,
 * Get writes the struct to a node. TweenerData flattens six tween types into shared fields and
 * keeps the class name, from which Make chooses the component to add. PlayTweenData does the same
 * for a UICustomPlayTween and uses the node's name as the sign that there was one. Call Set before
 * Get; on a default struct the name is null and Get does nothing.
 */
namespace Ardo.Ui;

/// <summary>Copies tween settings from one node to another.</summary>
public static class TweenData
{
    /// <summary>The settings of a widget tween of any type.</summary>
    public record struct TweenerData
    {
        /// <summary>The tween's class name.</summary>
        public string m_strName;

        public PlayStyle m_Style;
        public EaseType m_EaseType;
        public Curve? m_animationCurve;
        public float m_fDuration, m_fDelay;
        public int m_nTweenGroup;
        public bool m_bIgnoreTimeScale;

        /// <summary>Start and end value: position, rotation, scale or colour. An opacity is stored in W.</summary>
        public Vector4 m_vecFrom, m_vecTo;

        /// <summary>
        /// Used for TransformTween alone. Get hands on these same nodes, so the new tween refers to
        /// the source's end points, not to counterparts near the new node.
        /// </summary>
        public Node? m_TransFrom, m_TransTo;

        /// <summary>Whether the node becomes a child of <see cref="m_TransTo"/> at the end.</summary>
        public bool m_bParentFin;

        public void Set(WidgetTween tween)
        {
            // The runtime class name, without namespace. Make compares it with the names of the
            // same classes, so a new tween type needs a case in both switches.
            m_strName = tween.GetType().Name;
            (m_Style, m_EaseType, m_animationCurve, m_fDuration, m_fDelay) =
                (tween.Style, tween.Ease, tween.Curve, tween.Duration, tween.Delay);
            (m_nTweenGroup, m_bIgnoreTimeScale, m_bParentFin) = (tween.Group, tween.IgnoreTimeScale, false);
            // A type without a case still gets its name and common settings stored, but leaves the
            // vectors and nodes as they were; Make returns null for such a name, so Get doesn't
            // use them.
            switch (tween)
            {
                // An alpha from 0.2 to 1 becomes (0, 0, 0, 0.2) and (0, 0, 0, 1); W is also where
                // a colour keeps its alpha.
                case AlphaTween alpha: (m_vecFrom, m_vecTo) = (new(0, 0, 0, alpha.From), new(0, 0, 0, alpha.To)); break;
                case ColorTween color: (m_vecFrom, m_vecTo) = (Vector(color.From), Vector(color.To)); break;
                case PositionTween place: (m_vecFrom, m_vecTo) = (new(place.From, 0), new(place.To, 0)); break;
                case RotationTween turn: (m_vecFrom, m_vecTo) = (new(turn.From, 0), new(turn.To, 0)); break;
                case ScaleTween scale: (m_vecFrom, m_vecTo) = (new(scale.From, 0), new(scale.To, 0)); break;
                case TransformTween way: (m_TransFrom, m_TransTo, m_bParentFin) = (way.From, way.To, way.ParentWhenFinished); break;
            }
        }

        /// <summary>Adds a tween with these settings to a node; does nothing for an unknown type.</summary>
        public readonly void Get(Node obj)
        {
            if (Make(obj) is not { } tween) return;
            (tween.Style, tween.Ease, tween.Curve, tween.Duration, tween.Delay) =
                (m_Style, m_EaseType, m_animationCurve, m_fDuration, m_fDelay);
            (tween.Group, tween.IgnoreTimeScale) = (m_nTweenGroup, m_bIgnoreTimeScale);
        }

        /// <summary>
        /// Adds the component and fills in its type-specific values, leaving the common ones to
        /// Get. For an unknown or null name it returns null before anything is added to the node.
        /// </summary>
        readonly WidgetTween? Make(Node obj)
        {
            Vector3 from = new(m_vecFrom.X, m_vecFrom.Y, m_vecFrom.Z), to = new(m_vecTo.X, m_vecTo.Y, m_vecTo.Z);
            switch (m_strName)
            {
                case nameof(AlphaTween):
                    AlphaTween alpha = obj.Add<AlphaTween>();
                    (alpha.From, alpha.To) = (m_vecFrom.W, m_vecTo.W);
                    return alpha;
                case nameof(ColorTween):
                    ColorTween color = obj.Add<ColorTween>();
                    (color.From, color.To) = (new(from.X, from.Y, from.Z, m_vecFrom.W), new(to.X, to.Y, to.Z, m_vecTo.W));
                    return color;
                case nameof(PositionTween):
                    PositionTween place = obj.Add<PositionTween>();
                    (place.From, place.To) = (from, to);
                    return place;
                case nameof(RotationTween):
                    RotationTween turn = obj.Add<RotationTween>();
                    (turn.From, turn.To) = (from, to);
                    return turn;
                case nameof(ScaleTween):
                    ScaleTween scale = obj.Add<ScaleTween>();
                    (scale.From, scale.To) = (from, to);
                    return scale;
                case nameof(TransformTween):
                    TransformTween way = obj.Add<TransformTween>();
                    (way.From, way.To, way.ParentWhenFinished) = (m_TransFrom, m_TransTo, m_bParentFin);
                    return way;
                default:
                    return null;
            }
        }

        static Vector4 Vector(Color color) => new(color.R, color.G, color.B, color.A);
    }

    /// <summary>The settings of a <see cref="UICustomPlayTween"/>.</summary>
    public record struct PlayTweenData
    {
        /// <summary>The node's name; empty if there was no component.</summary>
        public string m_strName;

        public Node? m_Obj;
        public List<UICustomTweenList> m_arrayTween;

        /// <summary>
        /// With null, the empty name alone is stored; the target and the list keep their earlier
        /// values, which Get doesn't reach.
        /// </summary>
        public void Set(UICustomPlayTween? tween)
        {
            m_strName = tween?.Node.Name ?? "";
            if (tween is null) return;
            m_Obj = tween.GetTargetObj();
            tween.GetUICustomTweenList(out m_arrayTween);
        }

        /// <summary>Adds a component with the same settings to a node.</summary>
        public readonly void Get(Node obj)
        {
            if (string.IsNullOrEmpty(m_strName)) return;
            UICustomPlayTween tween = obj.GetOrAddComponent<UICustomPlayTween>();
            // The node takes over the source node's name, too, so code that looks it up by name
            // must use the new one.
            obj.Name = m_strName;
            tween.SetTargetObj(m_Obj);
            tween.SetUICustomTweenList(m_arrayTween);
        }
    }
}
