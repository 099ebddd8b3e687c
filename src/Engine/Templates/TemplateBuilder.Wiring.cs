using System.Reflection;
using System.Text.RegularExpressions;

namespace Ardo.Engine;

sealed partial class TemplateBuilder
{
    /// <summary>Maximum depth to which missing fields are filled. Without a limit, components that require each other would be created endlessly.</summary>
    const int DeepestDefault = 8;

    const int RowsOfDefaults = 13;

    int m_defaults;

    /// <summary>
    /// Connects an event such as "click=OnClose" or "click=OnTab(2)" to a method. The nearest component that has the method is used, on this node or above.
    /// </summary>
    bool AddEvent(TemplateLine line, TemplateContext spot, string key, string value, Component? sender)
    {
        string[]? signals = key switch
        {
            "click" => ["Clicked"],
            "press" => ["Pressed", "onPress"],
            "release" => ["Released", "onPressEnd"],
            "hold" => ["onLongPress"],
            "double" => ["DoubleClicked"],
            "drag" => ["DragFinished", "Dragged"],
            "change" => ["Changed"],
            "submit" => ["Submitted"],
            "leave" => ["Left"],
            "end" => ["Finished"],
            _ => null,
        };
        if (signals == null) return false;
        m_later.Add(() =>
        {
            SignalBase? signal = FindSignal(sender != null ? [sender] : spot.Node.Components, signals);
            if (signal == null && sender == null)
            {
                if (spot.Node.Get<TouchArea>() == null) spot.Node.Add<TouchArea>();
                signal = FindSignal([spot.Node.Get<EventTrigger>() ?? spot.Node.Add<EventTrigger>()], signals);
            }
            if (signal == null) Problem(line, $"no component of this object has an event {key}");
            else Wire(line, spot, signal, value);
        });
        return true;
    }

    static SignalBase? FindSignal(IEnumerable<Component> components, string[] names)
    {
        foreach (Component component in components)
        {
            foreach (string name in names)
            {
                if (component.GetType().GetProperty(name)?.GetValue(component) is SignalBase signal) return signal;
            }
        }
        return null;
    }

    void Wire(TemplateLine line, TemplateContext spot, SignalBase signal, string call)
    {
        Match match = Call().Match(call);
        string name = match.Groups["name"].Value;
        for (Node? node = spot.Node; node != null; node = node.Parent)
        {
            if (TemplateScope.RecordOn(node, spot.Scope) is { } record && Method(record, name) != null)
            {
                Problem(line, $"{name} belongs to {record.Name}, which is no component and can't handle events");
                return;
            }
            foreach (Component component in node.Components)
            {
                if (Method(component.GetType(), name) is not { } method) continue;
                if (!method.IsDefined(typeof(BoundAttribute)))
                {
                    // An unmarked touch callback such as OnClick is skipped, since the template can only mean a method farther up. Any other unmarked method is
                    // an error: a method of the same name farther up would be the wrong one.
                    if (HearsTouches(component.GetType(), name)) continue;
                    Problem(line, $"{name} of {component.GetType().Name} is not marked [Bound]");
                    return;
                }
                object? argument = null;
                ParameterInfo[] parameters = method.GetParameters();
                if (match.Groups["value"] is { Success: true } given
                    && (parameters.Length != 1 || !TemplateValues.Read(given.Value.Trim('"'), parameters[0].ParameterType, out argument)))
                    Problem(line, $"{name} does not take \"{given.Value}\"");
                else if (parameters.Length > 1) Problem(line, $"{name} takes more than one value");
                else signal.Wire(component, method, argument);
                return;
            }
        }
        Problem(line, $"no component above has a method {name}");
    }

    /// <summary>Whether the method implements one of the engine's touch interfaces, such as IClick.OnClick.</summary>
    static bool HearsTouches(Type type, string name) =>
        Array.Exists(type.GetInterfaces(), told => told.Assembly == typeof(TemplateBuilder).Assembly && told.GetMethod(name) != null);

    static MethodInfo? Method(Type type, string name)
    {
        for (Type? level = type; level != null && level != typeof(Component); level = level.BaseType)
        {
            if (level.GetMember(name, MemberTypes.Method,
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is [MethodInfo found, ..]) return found;
        }
        return null;
    }

    /// <summary>Anchors a side of the widget, as in "left=&amp;box:1+8": at share 1 of the width of the node "box", plus 8.</summary>
    void AddAnchor(TemplateLine line, Node node, string side, string value)
    {
        Match match = AnchorValue().Match(value);
        if (!match.Success)
        {
            Problem(line, $"an anchor reads {side}=&object:share+offset");
            return;
        }
        m_later.Add(() =>
        {
            if (Around(node, match.Groups["name"].Value) is not { } target)
            {
                Problem(line, $"there is no object {match.Groups["name"].Value} near {node.Name}");
                return;
            }
            UiRect rect = TemplatePosition.Rect(node);
            Anchor anchor = side switch { "left" => rect.LeftAnchor, "right" => rect.RightAnchor, "top" => rect.TopAnchor, _ => rect.BottomAnchor };
            float share = match.Groups["share"] is { Success: true } given ? TemplateValues.Numbers(given.Value)![0] : side is "left" or "bottom" ? 0 : 1;
            anchor.Set(target, share, match.Groups["offset"] is { Success: true } offset ? int.Parse(offset.Value) : 0);
        });
    }

    /// <summary>Adds a default widget for each required field that no line of the template fills. They are placed in columns from the top left.</summary>
    void FillRequired()
    {
        for (int i = 0; i < m_scopes.Count; i++)
        {
            TemplateScope scope = m_scopes[i];
            if (scope.Depth > DeepestDefault) continue;
            foreach (FieldInfo field in TemplateFields.Of(scope.Target.GetType()).Required)
            {
                if (field.GetValue(scope.Target) == null) AddDefault(scope, field);
            }
        }
    }

    void AddDefault(TemplateScope scope, FieldInfo field)
    {
        (string kind, string size) = TemplateKinds.Of(field.FieldType);
        (int column, int row) = Math.DivRem(m_defaults++, RowsOfDefaults);
        string text = $"{field.Name} {kind} {size} {-510 + (column * 250)},{300 - (row * 48)}{(kind == "button" ? $" \"{Caption(field.Name)}\"" : "")}";
        List<TemplateLine> lines = new TemplateParser(file, problems).Parse(text);
        TemplateContext spot = new(scope.Node, scope);
        BuildObject(lines[0], spot, 0);
        if (field.GetValue(scope.Target) is Component part and (Camera or WidgetTween)) part.Enabled = false;
    }

    /// <summary>Returns a caption for a field: "m_btnGoBack" gives "Go Back".</summary>
    static string Caption(string field) => WordStart().Replace(Prefix().Replace(field, ""), " $0").Trim();

    [GeneratedRegex(@"^(?<name>\w+)(\((?<value>.*)\))?$")]
    private static partial Regex Call();

    [GeneratedRegex(@"^&(?<name>[\w./]+?)(:(?<share>\d*\.?\d+))?(?<offset>[+-]\d+)?$")]
    private static partial Regex AnchorValue();

    [GeneratedRegex("(?<=[a-z])[A-Z]")]
    private static partial Regex WordStart();

    [GeneratedRegex("^(m_)?(btn|Btn|button)?_?(?=[A-Z])")]
    private static partial Regex Prefix();
}
