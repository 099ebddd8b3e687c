/*
 * Builds a tree of nodes from template text. Build parses it, furnishes the root and walks the
 * lines with BuildLines, which calls itself for nested lines through BuildObject and AddComponent.
 * A context carries the current node, the repetition index and the innermost scope; the chain of
 * scopes is where a line's name is looked up as a field. Whatever may refer to nodes further down
 * is queued in m_later and runs last. The lists are never cleared, so each template, also an
 * included one, gets its own builder; all share the list of problems.
 */
using System.Reflection;

namespace Ardo.Engine;

/// <summary>Creates the nodes and components that a template describes, and assigns them to the fields of the components above them.</summary>
sealed partial class TemplateBuilder(string file, Func<string, string?> files, List<TemplateProblem> problems)
{
    /// <summary>
    /// Stops templates that include each other in a circle. The outermost builder has depth 0, and
    /// one at depth 16 refuses to include anything more.
    /// </summary>
    const int DeepestInclude = 16;

    readonly TemplateStyles m_styles = App.System<TemplateStyles>();
    readonly TemplateTypes m_types = App.System<TemplateTypes>();
    /// <summary>
    /// Scopes whose required fields get defaults. The list can grow while FillRequired goes through
    /// it, since default widgets enter scopes of their own.
    /// </summary>
    readonly List<TemplateScope> m_scopes = [];

    /// <summary>Actions that run at the end, since they need all nodes of the file.</summary>
    readonly List<Action> m_later = [];
    /// <summary>
    /// Number of includes above this builder, set by Include.
    /// </summary>
    int m_depth;

    /// <summary>Builds a template on a node. Settings of the line that includes the file override the settings in the file.</summary>
    public void Build(string text, Node root, IReadOnlyList<TemplateSetting> outer, string kind = "", Vector2 step = default)
    {
        List<TemplateLine> lines = new TemplateParser(file, problems).Parse(text);
        TemplateContext spot = new(root, null);
        // The line "." stands for the root itself. If the template has none, an empty one is made
        // up to carry the settings from outside.
        TemplateLine self = lines.Find(line => line is { Kind: TemplateLineKind.Object, Name: "." }) ?? new(1, 0, TemplateLineKind.Object, ".");
        if (kind.Length > 0) self.ObjectKind = kind;
        // Added at the end, because Resolve lets later settings replace earlier ones.
        self.Settings.AddRange(outer);
        Furnish(self, spot, null, step);
        BuildLines(lines, spot);
        // Defaults come before the queued actions, since building them may queue more, and the
        // list must not change while it is being run.
        FillRequired();
        foreach (Action action in m_later) action();
    }

    /// <summary>
    /// Builds lines on the node of the given context. Its lines share that context, so a component
    /// added by one of them is in scope for those after it.
    /// </summary>
    void BuildLines(List<TemplateLine> lines, TemplateContext spot)
    {
        foreach (TemplateLine line in lines)
        {
            switch (line.Kind)
            {
                case TemplateLineKind.Component:
                    AddComponent(line, spot);
                    break;
                case TemplateLineKind.Tween:
                    AddTween(line, spot);
                    break;
                case TemplateLineKind.Record:
                    AddRecord(line, spot);
                    break;
                case TemplateLineKind.Style:
                    Problem(line, "styles stand in their own file");
                    break;
                // Adds no node: the lines nested in it are built on the current node.
                case TemplateLineKind.Object when line.Name == ".":
                    BuildLines(line.Lines, spot);
                    break;
                default:
                    for (int i = 0; i < line.Count; i++) BuildObject(line, spot, i);
                    break;
            }
        }
    }

    /// <summary>
    /// Builds one node for a line. The order matters: the node's own components come first, so that
    /// the lines below can fill their fields; the text comes after those lines, since they may
    /// bring a label; fields are assigned last, when all components are there.
    /// </summary>
    void BuildObject(TemplateLine line, TemplateContext outer, int place)
    {
        // A line that isn't repeated keeps the index from above, so "{i}" also works further down
        // inside a repeated object. With a count of 3, "tab{i}" gives tab0, tab1 and tab2.
        int index = line.Count > 1 ? place : outer.Index;
        string name = With(line.Name, index);
        // Inside a model, a node of that name is taken over and changed; it is only created if the
        // model has none.
        Node node = outer.Model == null ? new(name, outer.Node) { Layer = outer.Node.Layer }
            : Below(outer.Model, name) ?? new(name, outer.Node) { Layer = outer.Node.Layer };
        // A line fills the field of its own name, or those listed in "as": "as=m_a,m_b" assigns
        // the same object to two fields.
        string[] fields = (line.Settings.Find(setting => setting.Key == "as").Value ?? line.Name).Split(',');
        (TemplateScope Scope, FieldInfo Field)?[] targets = [.. fields.Select(field => TemplateScope.Find(outer.Scope, With(field, index)))];
        // A plain name may be just a name. Only "m_" or an explicit "as" shows that a field is
        // meant, and then a missing one is a mistake.
        if (targets.Any(target => target == null) && (name.StartsWith("m_") || fields[0] != line.Name))
            Problem(line, $"no component above has a field {string.Join(" or ", fields)}");
        // The first field alone decides what is created. The others take what they can find on the
        // node.
        Type? wanted = targets[0] is { } first ? TemplateFields.Member(first.Field.FieldType) : null;

        TemplateContext spot = new(node, outer.Scope) { Index = index, Caption = CaptionOf(line) ?? outer.Caption, Wanted = wanted };
        object? record = null;
        // Entered before the settings are applied, because Apply also looks for them in the
        // record.
        if (wanted != null && TemplateFields.IsRecord(wanted)) Enter(spot, record = Activator.CreateInstance(wanted)!);
        // The offset grows with each repetition: "step=0,-40" moves the first object by nothing
        // and the third, at place 2, by 0,-80.
        Vector2 step = place > 0 && line.Settings.Find(setting => setting.Key == "step").Value is { } each
            && TemplateValues.Numbers(With(each, index)) is [var x, var y] ? new Vector2(x, y) * place : default;
        if (line.Include != null) Include(line, spot, step);
        else Furnish(line, spot, wanted, step);
        if (wanted != null && record == null) Provide(line, spot, wanted);
        BuildLines(line.Lines, spot);
        AddText(line, spot);
        foreach ((TemplateScope Scope, FieldInfo Field)? target in targets)
        {
            if (target is not { } known) continue;
            // Looked up again for each field, by its own type. A line below may have added a
            // derived class only just now.
            object? value = record ?? Part(node, TemplateFields.Member(known.Field.FieldType));
            string? wrong = value == null ? $"{known.Field.Name} is a {known.Field.FieldType.Name}, which no object can be"
                : known.Scope.Store(known.Field, value, line.MapKey == null ? null : With(line.MapKey, index));
            if (wrong != null) Problem(line, wrong);
        }
    }

    /// <summary>
    /// Builds another template on the node. The name is tried relative to this file's folder first,
    /// then as it stands: from "menus/main", "row" means "menus/row" before "row".
    /// </summary>
    void Include(TemplateLine line, TemplateContext spot, Vector2 step)
    {
        string folder = file.Contains('/') ? file[..(file.LastIndexOf('/') + 1)] : "";
        string key = With(line.Include!, spot.Index);
        string? text = files(folder + key);
        string found = text == null ? key : folder + key;
        text ??= files(key);
        if (text == null || m_depth >= DeepestInclude)
        {
            Problem(line, text == null ? $"there is no template {key}" : $"{key} includes itself");
            return;
        }
        // The index must be filled in here, since the new builder starts with a context of its
        // own.
        List<TemplateSetting> settings = [.. line.Settings.Select(setting => setting with { Value = With(setting.Value, spot.Index) })];
        new TemplateBuilder(found, files, problems) { m_depth = m_depth + 1 }.Build(text, spot.Node, settings, line.ObjectKind, step);
        // Lets the lines below fill fields of the included root. Defaults are not needed again:
        // the inner builder has already added them.
        foreach (Component component in spot.Node.Components) Enter(spot, component, required: false);
    }

    /// <summary>Adds the component that the node's field requires, unless there is one. The lines below can then fill the component's fields.</summary>
    void Provide(TemplateLine line, TemplateContext spot, Type wanted)
    {
        // Tweens are never added on behalf of a field; a line has to name them.
        if (!typeof(Component).IsAssignableFrom(wanted) || typeof(WidgetTween).IsAssignableFrom(wanted) || Part(spot.Node, wanted) != null) return;
        // The problem is reported, yet the component is still added below if its class allows it,
        // so that the rest can be built.
        if (line.Include != null) Problem(line, $"{line.Include} has no {wanted.Name} at its root");
        // A line below may add a derived class instead.
        if (line.Lines.Exists(below => below.Kind == TemplateLineKind.Component && m_types.Find(below.Name)?.IsAssignableTo(wanted) == true)) return;
        if (wanted.IsAbstract) Problem(line, $"{wanted.Name} is abstract: name a class with \": Class\"");
        else Enter(spot, Add(spot.Node, wanted));
    }

    /// <summary>
    /// Handles a line that names a component class. If the node already has such a component, the
    /// line configures it instead of adding a second one.
    /// </summary>
    void AddComponent(TemplateLine line, TemplateContext spot)
    {
        if (m_types.Find(line.Name) is not { } type)
        {
            Problem(line, $"there is no component class {line.Name}");
            return;
        }
        Component component = Part(spot.Node, type) as Component ?? Add(spot.Node, type);
        Enter(spot, component);
        foreach (TemplateSetting setting in line.Settings)
        {
            string value = With(setting.Value, spot.Index);
            // A key is tried as a member first and then as an event, which is sought on this
            // component only.
            if (setting.Key == "off") component.Enabled = false;
            else if (TemplateValues.Setting(type, setting.Key) is { } member) Set(line, spot, component, member, value);
            else if (!AddEvent(line, spot, setting.Key, value, component)) Problem(line, $"{type.Name} has no setting {setting.Key}");
        }
        BuildLines(line.Lines, spot);
    }

    /// <summary>
    /// Adds a new tween each time, so a node can have several of one type.
    /// </summary>
    void AddTween(TemplateLine line, TemplateContext spot)
    {
        if (TemplateKinds.Tween(line.Name) is not { } type)
        {
            Problem(line, $"there is no tween {line.Name}");
            return;
        }
        Component tween = spot.Node.Add(type);
        foreach (TemplateSetting setting in line.Settings)
        {
            string value = With(setting.Value, spot.Index);
            // A single number is extended to three: for a scale, "2" becomes "2,2,2"; for a
            // rotation, "90" becomes "0,0,90".
            bool single = setting.Key is "from" or "to" && TemplateValues.Numbers(value) is [_];
            if (single && line.Name == "scale") value = $"{value},{value},{value}";
            if (single && line.Name == "rotation") value = $"0,0,{value}";
            if (setting.Key == "off") tween.Enabled = false;
            else if (TemplateValues.Setting(type, setting.Key) is { } member) Set(line, spot, tween, member, value);
            else if (!AddEvent(line, spot, setting.Key, value, tween)) Problem(line, $"a tween has no setting {setting.Key}");
        }
    }

    /// <summary>
    /// Creates a record without a node of its own, fills it from the line's settings and then
    /// stores it in the field found above.
    /// </summary>
    void AddRecord(TemplateLine line, TemplateContext spot)
    {
        if (TemplateScope.Find(spot.Scope, line.Name) is not { } target || !TemplateFields.IsRecord(TemplateFields.Member(target.Field.FieldType)))
        {
            Problem(line, $"no component above has a list of records {line.Name}");
            return;
        }
        object record = Activator.CreateInstance(TemplateFields.Member(target.Field.FieldType))!;
        foreach (TemplateSetting setting in line.Settings)
        {
            if (TemplateValues.Setting(record.GetType(), setting.Key) is { } member) Set(line, spot, record, member, With(setting.Value, spot.Index));
            else Problem(line, $"{record.GetType().Name} has no setting {setting.Key}");
        }
        if (target.Scope.Store(target.Field, record, null) is { } wrong) Problem(line, wrong);
    }

    /// <summary>
    /// Sets a member from text. A value such as "&amp;box" refers to an object, which may stand
    /// further down in the file, so it is looked up at the end; the member's type decides which
    /// component of the object is taken.
    /// </summary>
    void Set(TemplateLine line, TemplateContext spot, object target, MemberInfo member, string value)
    {
        Type type = TemplateValues.TypeOf(member);
        if (value.StartsWith('&'))
        {
            m_later.Add(() =>
            {
                if (Near(spot.Node, value[1..]) is not { } node) Problem(line, $"there is no object {value[1..]} near {spot.Node.Name}");
                else if (Part(node, type) is not { } part) Problem(line, $"{value[1..]} has no {type.Name}");
                else TemplateValues.Set(target, member, part);
            });
            return;
        }
        if (TemplateValues.Read(value, type, out object? read)) TemplateValues.Set(target, member, read);
        else Problem(line, $"{member.Name} can't be \"{value}\"");
    }

    /// <summary>
    /// Lets the template lines below fill the fields of a component or record. With required, missing fields are filled with defaults at the end.
    /// </summary>
    void Enter(TemplateContext spot, object target, bool required = true)
    {
        // The new scope becomes the innermost one and keeps the previous as its parent, so outer
        // fields can still be found.
        TemplateScope scope = new(spot.Scope, target, spot.Node);
        spot.Scope = scope;
        if (required) m_scopes.Add(scope);
    }

    /// <summary>
    /// Adds a component after those it needs, including what they need in turn. Needed components
    /// that are already there are not added twice.
    /// </summary>
    static Component Add(Node node, Type type)
    {
        foreach (NeedsAttribute needs in type.GetCustomAttributes<NeedsAttribute>(inherit: true))
        {
            foreach (Type other in needs.Components) if (Part(node, other) == null) Add(node, other);
        }
        // UI components move their node to the UI layer, unless it already has a layer other than
        // 0.
        if (node.Layer == 0 && typeof(UiRect).IsAssignableFrom(type)) node.Layer = Layers.Index("UI");
        return node.Add(type);
    }

    /// <summary>Returns the node itself if the type is <see cref="Node"/>, otherwise the node's first component of the type, or null.</summary>
    static object? Part(Node node, Type type)
    {
        if (type == typeof(Node)) return node;
        foreach (Component component in node.Components) if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    /// <summary>
    /// Prefers direct children over deeper nodes, then searches one child's branch after the other.
    /// The excepted node is skipped with everything below it.
    /// </summary>
    static Node? Below(Node node, string name, Node? except = null)
    {
        foreach (Node child in node.Children) if (child.Name == name && child != except) return child;
        foreach (Node child in node.Children) if (child != except && Below(child, name, except) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Returns the nearest node of a name or path outside the given node. Nodes below it are excluded, since a widget can't be anchored to its own children.
    /// </summary>
    static Node? Around(Node from, string path)
    {
        string[] names = path.Split('/');
        Node? found = null;
        // Each step up checks the ancestor itself, then everything below it except the starting
        // node.
        for (Node? node = from.Parent; node != null && found == null; node = node.Parent) found = node.Name == names[0] ? node : Below(node, names[0], from);
        foreach (string name in names.Skip(1)) found = found == null ? null : Below(found, name);
        return found;
    }

    /// <summary>Returns the nearest node of a name or path: first below the given node, then below each node above it.</summary>
    static Node? Near(Node from, string path)
    {
        if (path == ".") return from;
        string[] names = path.Split('/');
        Node? found = null;
        // The starting node never matches by its own name; "." is the way to refer to it.
        for (Node? node = from; node != null && found == null; node = node.Parent) found = node.Name == names[0] && node != from ? node : Below(node, names[0]);
        // Each further name may be at any depth: "box/title" also finds a title several levels
        // below box.
        foreach (string name in names.Skip(1)) found = found == null ? null : Below(found, name);
        return found;
    }

    /// <summary>
    /// Puts the zero-based index in place of each "{i}".
    /// </summary>
    static string With(string text, int index) => text.Contains("{i}") ? text.Replace("{i}", index.ToString()) : text;

    void Problem(TemplateLine line, string text) => problems.Add(new(file, line.Number, text));
}
