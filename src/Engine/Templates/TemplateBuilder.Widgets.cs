/*
 * Turns a single template line into a finished widget. Furnish merges the styles and the line's
 * own settings with Resolve, adds the main component with AddMain, takes out the settings that
 * depend on a fixed order, and hands the others to Apply one by one. Texts go a separate way:
 * BuildObject calls AddText once the lines below are built. Anchors and events are only queued
 * here, and Build runs them at the end. Mistakes in a template are reported through Problem, after
 * which building goes on.
 */
namespace Ardo.Engine;

sealed partial class TemplateBuilder
{
    /// <summary>
    /// Sides that can be anchored. Furnish keeps these keys away from Apply and passes them to
    /// AddAnchor.
    /// </summary>
    static readonly string[] s_placed = ["left", "right", "top", "bottom"];

    /// <summary>Adds the widget that a line describes, and applies the line's settings.</summary>
    void Furnish(TemplateLine line, TemplateContext spot, Type? wanted, Vector2 step)
    {
        // A line that names no kind takes it from the field it fills, provided that the field's
        // type is a UiRect.
        string kind = line.ObjectKind;
        if (kind.Length == 0 && wanted != null && typeof(UiRect).IsAssignableFrom(wanted)) kind = TemplateKinds.Of(wanted).Kind;
        Dictionary<string, string> settings = Resolve(line, spot, kind);
        Component? main = AddMain(spot, kind, wanted);
        // Lines below can fill fields of the main component, but since it is not required,
        // FillRequired adds no defaults for those left empty.
        if (main != null) Enter(spot, main, required: false);
        Node node = spot.Node;

        // Remove takes each setting out of the dictionary as it is handled, so the loop further
        // down doesn't apply it a second time.
        if (settings.Remove("layer", out string? layer)) node.SetLayer(layer);
        if (settings.Remove("pivot", out string? pivot)) Apply(line, spot, "pivot", pivot);
        settings.Remove("size", out string? size);
        // Only two numbers count as a size, and fractions are cut off: "120.5,40" gives 120 by 40.
        // The size must be set before the scroll bar's direction is derived from it.
        if (size != null && size != "natural" && TemplateValues.Numbers(size) is [var width, var height]) SetSize(node, (int)width, (int)height);
        bool hidden = settings.Remove("hidden"), off = settings.Remove("off");
        settings.Remove("place", out string? place);
        // If a line has both, "at" wins over "place".
        if (settings.Remove("at", out string? at)) place = at;
        settings.Remove("fillparent", out string? insets);
        if (main is ScrollBar bar && bar.Height > bar.Width) bar.Direction = BarDirection.Down;
        // Nothing else determines the extent of such a label. An explicit "fit" is left to the
        // loop below.
        if (main is Label label && size == null && insets == null && !settings.ContainsKey("fit")) label.Fit = LabelFit.Grow;
        foreach ((string key, string value) in settings) if (!s_placed.Contains(key)) Apply(line, spot, key, value);
        // This must follow the loop, since Apply sets the sprite name there and the natural size
        // is read here. Without "size=natural", a Bar or a sprite whose natural width is 0 keeps
        // its size.
        if (size == "natural" || (size == null && insets == null && main is Sprite { NaturalSize.X: > 0 } and not Bar)) (main as Sprite)?.MakePixelPerfect();

        // Repeated lines are shifted by the step: Put gets it along with a given position,
        // otherwise it is added to where the node already is.
        if (place != null && !TemplatePosition.Put(node, place, step)) Problem(line, $"\"{place}\" is no position such as 10,-5 or left+8,top-8");
        else if (place == null && step != default) node.LocalPosition += new Vector3(step, 0);
        if (insets != null && !TemplatePosition.Fill(node, insets)) Problem(line, $"\"{insets}\" must be four distances: left,bottom,right,top");
        foreach (string side in s_placed) if (settings.TryGetValue(side, out string? value)) AddAnchor(line, node, side, value);
        if (off) SwitchOff(node, main);
        if (hidden) node.Active = false;
    }

    /// <summary>
    /// Merges settings into one dictionary in which later entries replace earlier ones: first the
    /// default style, then the line's own settings in their order. So a "layer" on the line beats
    /// one from the style.
    /// </summary>
    Dictionary<string, string> Resolve(TemplateLine line, TemplateContext spot, string kind)
    {
        List<TemplateSetting> all = [];
        // A line that names a style or a sprite gets no default style. Other labels use the
        // caption style passed down from the nodes above, or "text" if there is none.
        bool styled = line.Settings.Exists(setting => setting.Key is "@" or "sprite");
        string? style = kind == "label" ? spot.Caption ?? "text" : styled ? null : TemplateKinds.Style(kind);
        if (style != null && (!styled || kind != "label")) m_styles.Add([new("@", style)], all);
        if (!m_styles.Add(line.Settings, all))
        {
            IEnumerable<string> unknown = line.Settings.Where(x => x.Key == "@" && m_styles.Find(x.Value) == null).Select(x => "@" + x.Value);
            Problem(line, $"there is no style {string.Join(" or ", unknown)}");
        }
        Dictionary<string, string> settings = [];
        foreach (TemplateSetting setting in all) settings[setting.Key] = With(setting.Value, spot.Index);
        // A label in an inherited caption style stays on one line unless the style or the line
        // says otherwise.
        if (kind == "label" && !styled && spot.Caption != null && !settings.ContainsKey("oneline")) settings["oneline"] = "true";
        // These keys are read elsewhere, by BuildObject and AddText. Left in, they would reach
        // Apply and be reported as unknown settings. The same goes for "caption", which Apply
        // handles for input fields only.
        foreach (string known in (ReadOnlySpan<string>)["as", "step", "text", "#"]) settings.Remove(known);
        if (kind != "input") settings.Remove("caption");
        return settings;
    }

    /// <summary>
    /// Returns null for a kind without a component. If the field wants a concrete class derived
    /// from the kind's component, that class is added instead, so that the field can hold it. A
    /// component already on the node is reused.
    /// </summary>
    static Component? AddMain(TemplateContext spot, string kind, Type? wanted)
    {
        if (TemplateKinds.Component(kind) is not { } type) return null;
        if (wanted != null && !wanted.IsAbstract && type.IsAssignableFrom(wanted)) type = wanted;
        if (kind == "scroll") ((Panel)Add(spot.Node, typeof(Panel))).Clips = true;
        if (TemplateKinds.IsTouched(kind) && spot.Node.Get<TouchArea>() == null) spot.Node.Add<TouchArea>();
        return Part(spot.Node, type) as Component ?? Add(spot.Node, type);
    }

    /// <summary>
    /// Sizes the node's widget, or centers a panel's clip region on the node: 200 by 100 gives a
    /// region that starts at -100,-50.
    /// </summary>
    static void SetSize(Node node, int width, int height)
    {
        switch (TemplatePosition.Rect(node))
        {
            case Widget widget:
                widget.SetSize(width, height);
                break;
            case Panel panel:
                panel.ClipRegion = new(-width / 2f, -height / 2f, width, height);
                break;
        }
    }

    /// <summary>
    /// A control with a touch area stays enabled and only loses its touches; anything else is
    /// disabled as a component.
    /// </summary>
    static void SwitchOff(Node node, Component? main)
    {
        if (main is Control && node.Get<TouchArea>() is { } area) area.Enabled = false;
        else if (main != null) main.Enabled = false;
    }

    /// <summary>
    /// Applies one setting. Special keys come first; a key whose condition fails, such as "cell" on
    /// a node without a grid, leaves the switch and is tried as a property. After that come the
    /// node's components, the record that the node stands for, and finally events. Only if none of
    /// them knows the key is a problem reported.
    /// </summary>
    void Apply(TemplateLine line, TemplateContext spot, string key, string value)
    {
        Node node = spot.Node;
        switch (key)
        {
            case "touch":
                if (node.Get<TouchArea>() == null) node.Add<TouchArea>();
                return;
            case "clip":
                ((Panel?)Part(node, typeof(Panel)) ?? (Panel)Add(node, typeof(Panel))).Clips = true;
                return;
            case "tag":
                node.Tag = value;
                return;
            // One number turns the node around z, so "rot=90" gives 0,0,90; three numbers are x, y
            // and z.
            case "rot" when TemplateValues.Numbers(value) is { } angles:
                node.LocalAngles = angles is [var x, var y, var z] ? new(x, y, z) : new(0, 0, angles[0]);
                return;
            case "scale" when TemplateValues.Numbers(value) is { } scale:
                node.LocalScale = scale is [var sx, var sy, var sz] ? new(sx, sy, sz) : new(scale[0]);
                return;
            case "cell" when node.Get<Grid>() is { } grid && TemplateValues.Numbers(value) is [var width, var height]:
                (grid.CellWidth, grid.CellHeight) = ((int)width, (int)height);
                return;
            case "sound":
                if (node.Get<Control>() != null && m_types.TouchSound is { } heard) ((ITouchSound)(Part(node, heard) ?? Add(node, heard))).Kind = value;
                return;
            case "icon":
                CheckSprite(line, value);
                AddIcon(node, value);
                return;
            case "model":
                // The copy is kept in the context, so that BuildObject can match the lines below
                // with nodes inside the model by name.
                spot.Model = (TemplateAssets.Load(typeof(Node), value) as Node)?.Copy(node);
                if (spot.Model == null) Problem(line, $"there is no model {value}");
                return;
            case "caption" when node.Get<InputField>() is { } input:
                AddFieldText(line, spot, input, value);
                return;
            case "value" when node.Get<Toggle>() != null:
                key = nameof(Toggle.StartValue);
                break;
        }
        // The component that the field wants is normally added after Furnish. If only that
        // component has this setting, it is needed now.
        string name = TemplateKinds.Property(key);
        if (spot.Wanted is { } wanted && TemplateValues.Setting(wanted, name) != null
            && !node.Components.Any(component => TemplateValues.Setting(component.GetType(), name) != null)) Provide(line, spot, wanted);
        if (name.EndsWith("Sprite") || name == nameof(Sprite.SpriteName)) CheckSprite(line, value);
        // The first component with such a member gets the value. A TouchArea is passed over, even
        // if it has one.
        foreach (Component component in node.Components)
        {
            if (component is TouchArea || TemplateValues.Setting(component.GetType(), name) is not { } member) continue;
            Set(line, spot, component, member, value);
            return;
        }
        if (spot.Scope is { Target: not Component } record && record.Node == node && TemplateValues.Setting(record.Target.GetType(), name) is { } own)
        {
            Set(line, spot, record.Target, own, value);
            return;
        }
        if (AddEvent(line, spot, key, value, null)) return;
        string origin = line.Settings.Exists(setting => setting.Key == key) ? "" : ", which its style gives it";
        Problem(line, $"{(line.ObjectKind.Length > 0 ? "a " + line.ObjectKind : node.Name)} has no setting {key}{origin}");
    }

    // Reports an unknown sprite. If there are no atlases at all, nothing is reported, since the content hasn't been generated yet.
    void CheckSprite(TemplateLine line, string name)
    {
        Atlases atlases = App.System<Atlases>();
        if (name.Length > 0 && atlases.All.Count > 0 && !atlases.Has("", name)) Problem(line, $"there is no sprite {name}");
    }

    /// <summary>
    /// Sets the sprite on the node's own Sprite unless that is a Control, which gets a child node
    /// "icon" instead. An icon without natural size becomes a square of half the surrounding
    /// height: 48 gives 24 by 24.
    /// </summary>
    static void AddIcon(Node node, string sprite)
    {
        if (node.Get<Sprite>() is { } own and not Control)
        {
            own.SpriteName = sprite;
            return;
        }
        Sprite icon = (Sprite)Add(new("icon", node) { Layer = node.Layer }, typeof(Sprite));
        icon.SpriteName = sprite;
        if (icon.NaturalSize.X > 0) icon.MakePixelPerfect();
        else if (UiRect.RectOn(node) is { } around) icon.SetSize((int)around.Area.Height / 2, (int)around.Area.Height / 2);
    }

    /// <summary>
    /// Creates the text that an input field writes into. The style is applied first, so that it
    /// can't override the left alignment or the anchors set afterwards.
    /// </summary>
    void AddFieldText(TemplateLine line, TemplateContext spot, InputField input, string style)
    {
        const int margin = 16;
        Node node = new("text", spot.Node) { Layer = spot.Node.Layer };
        FieldText text = (FieldText)Add(node, typeof(FieldText));
        List<TemplateSetting> settings = [];
        m_styles.Add([new("@", style)], settings);
        foreach (TemplateSetting setting in settings) Apply(line, new(node, null), setting.Key, setting.Value);
        text.Align = TextAlign.Left;
        text.AnchorTo(spot.Node, margin, 0, -margin, 0);
        input.Label = text;
    }

    /// <summary>Shows the text of a line: in an input field as its placeholder, otherwise on the widget's label, which is added if necessary.</summary>
    void AddText(TemplateLine line, TemplateContext spot)
    {
        // The last text on the line counts. A text in a style has no effect, since only the line's
        // own settings are searched.
        TemplateSetting text = line.Settings.FindLast(setting => setting.Key is "text" or "#");
        if (text.Key == null) return;
        string value = With(text.Value, spot.Index);
        if (spot.Node.Get<InputField>() is { } input)
        {
            if (text.Key == "#" && m_types.LocalizedText is { } words) ((ILocalizedText)spot.Node.Add(words)).TextId = int.Parse(value);
            else input.Placeholder = value;
            return;
        }
        // The lines below are already built, so a label written there is used before a new one is
        // added.
        Label label = spot.Node.Get<Label>() ?? FirstLabel(spot.Node) ?? AddCaption(line, spot);
        if (text.Key == "text") label.Text = value;
        else if (m_types.LocalizedText is { } type) ((ILocalizedText)label.Node.Add(type)).TextId = int.Parse(value);
        else label.Text = "#" + value;
    }

    /// <summary>
    /// Looks at direct children only, not deeper.
    /// </summary>
    static Label? FirstLabel(Node node)
    {
        foreach (Node child in node.Children) if (child.Get<Label>() is { } label) return label;
        return null;
    }

    /// <summary>
    /// Builds the label from a made-up line, so that it gets the caption style like any written
    /// label. It carries the number of the real line, to which problems then point.
    /// </summary>
    Label AddCaption(TemplateLine line, TemplateContext spot)
    {
        TemplateLine caption = new(line.Number, line.Indent + 1, TemplateLineKind.Object, "caption") { ObjectKind = "label" };
        caption.Settings.Add(new("fillparent", "4,0,4,0"));
        BuildObject(caption, spot, 0);
        return FirstLabel(spot.Node)!;
    }

    /// <summary>Returns the name of the style for texts on the widget: the "caption" setting of the widget or of its style. Null if there is none.</summary>
    string? CaptionOf(TemplateLine line)
    {
        // Unlike in Resolve, a "sprite" on the line doesn't drop the kind's style here, so a
        // widget with its own sprite keeps the caption style of its kind.
        string? kindStyle = TemplateKinds.Style(line.ObjectKind);
        List<TemplateSetting> settings = [];
        if (kindStyle != null && !line.Settings.Exists(setting => setting.Key == "@")) m_styles.Add([new("@", kindStyle)], settings);
        m_styles.Add(line.Settings, settings);
        return settings.FindLast(setting => setting.Key == "caption").Value;
    }
}
