namespace Ardo.Ui;

/// <summary>Shows an item grade as a coloured letter. The letter is the last character of the icon's name, as in "icon_grade_a".</summary>
public static class GradeLetter
{
    static readonly Dictionary<char, Color> s_colors = new()
    {
        ['S'] = new(0.97f, 0.77f, 0.32f), ['A'] = new(1, 0.72f, 0.31f), ['B'] = new(0.8f, 0.53f, 1), ['C'] = new(0.41f, 0.72f, 0.99f),
        ['D'] = new(0.8f, 0.73f, 0.56f),
    };

    public static void ShowGrade(this Label label, string picture)
    {
        char letter = picture.Length > 0 ? char.ToUpperInvariant(picture[^1]) : 'D';
        (label.Text, label.Color) = ($"{letter}", s_colors.GetValueOrDefault(letter, Color.White));
    }
}
