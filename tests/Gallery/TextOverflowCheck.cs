using System.Text.RegularExpressions;
using Ardo.Data;

namespace Ardo.Gallery;

/// <summary>Shows all windows with words that are a third longer than the English ones, as in other languages, and finds texts that are cut off.</summary>
static partial class TextOverflowCheck
{
    /// <summary>Frames for each window: enough for content that is filled in after the window has opened.</summary>
    const int FRAMES = 4;

    /// <summary>Starts the client with lengthened texts.</summary>
    public static void Begin()
    {
        Stage.SetUp().Destroy(now: true);
        SampleGame.Start();
        StringManager.Instance.Rewrite(Longer);
    }

    /// <summary>Returns one line for each text that doesn't fit, with the names of the window and the label.</summary>
    public static List<string> FindCut(Window window, string[] names)
    {
        Begin();
        List<string> found = [];
        foreach (WindowScene scene in WindowScene.Samples
            .Where(scene => names.Length == 0 || names.Any(name => scene.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))))
        {
            scene.Build(Stage.SetUp());
            for (int i = 0; i < FRAMES; i++) window.Frame(1 / 10f);
            List<Label> labels = UIManager.Instance!.Node.GetAll<Label>(below: true);
            foreach (Label label in labels)
                if (IsCut(label) || labels.Exists(other => IsCovered(label, other))) found.Add($"{scene.Name}: {Place(label.Node)}: {label.Text}");
            Stage.Clear(scene);
        }
        return [.. found.Distinct()];
    }

    /// <summary>Makes each word a third longer. Placeholders like "{0}" and colour codes like "[ffffff]" stay as they are.</summary>
    internal static string Longer(string text) =>
        Words().Replace(text, static word => word.Value[0] is '[' or '{' ? word.Value : word.Value + word.Value[^((word.Length + 1) / 3)..].ToLowerInvariant());

    static bool IsCut(Label label)
    {
        TextLayout layout = label.Layout;
        if (layout.Lines.Length == 0 || label.Fit is LabelFit.Grow or LabelFit.GrowDown) return false;
        return layout.Lines[^1].EndLetter < layout.Text.Letters.TrimEnd().Length || layout.Lines.Length > layout.LinesWithin(label.Height)
            || layout.Width > label.Width + 1;
    }

    /// <summary>Whether the label has grown with its text until it covers the other label.</summary>
    static bool IsCovered(Label label, Label other)
    {
        if (label == other || label.Fit != LabelFit.Grow || label.Node.Parent != other.Node.Parent || label.Text == "" || other.Text == "") return false;
        (Rect a, Rect b) = (Printed(label), Printed(other));
        return Math.Min(a.X + a.Width, b.X + b.Width) - Math.Max(a.X, b.X) > 2 && Math.Min(a.Y + a.Height, b.Y + b.Height) - Math.Max(a.Y, b.Y) > 8;
    }

    /// <summary>The area that the text covers, in the parent's coordinates.</summary>
    static Rect Printed(Label label)
    {
        Vector2 start = label.LineStart(0);
        return new(label.Node.LocalPosition.X + start.X, label.Node.LocalPosition.Y + start.Y - label.TextSize.Y, label.TextSize.X, label.TextSize.Y);
    }

    static string Place(Node node)
    {
        string place = node.Name;
        for (Node? above = node.Parent; above is not null && above.Get<IWindow>() is null && above.Parent is not null; above = above.Parent)
            place = $"{above.Name}/{place}";
        return place;
    }

    [GeneratedRegex(@"\[[^\]]*\]|\{[^}]*\}|\p{L}{3,}")]
    private static partial Regex Words();
}
