using System.Globalization;

namespace Ardo.Engine;

/// <summary>The text of an input field with caret and selection, and the usual editing operations.</summary>
sealed class TextEdit
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>The end of the selection opposite the caret; equal to the caret if nothing is selected.</summary>
    public int Anchor { get; private set; }
    public int SelectionStart => Math.Min(Caret, Anchor);
    public int SelectionEnd => Math.Max(Caret, Anchor);
    public string Selected => Text[SelectionStart..SelectionEnd];

    /// <summary>Maximum number of characters as the player sees them; 0 for no limit.</summary>
    public int Limit { get; set; }
    public bool NumbersOnly { get; set; }

    /// <summary>Replaces the whole text and moves the caret to its end.</summary>
    public void Set(string text)
    {
        Text = Cut(Clean(text), Limit);
        Caret = Anchor = Text.Length;
    }

    public void Select(int from, int to) => (Anchor, Caret) = (Clamp(from), Clamp(to));

    public void SelectWord(int at)
    {
        (int start, int end) = (Clamp(at), Clamp(at));
        while (start > 0 && !IsGap(start - 1)) start--;
        while (end < Text.Length && !IsGap(end)) end++;
        Select(start, end);
    }

    /// <summary>Replaces the selection by a text, which is shortened if the limit is reached.</summary>
    public void Insert(string text)
    {
        string rest = Text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        text = Clean(text);
        // Inserted characters may combine with their neighbours, so the resulting text is counted.
        while (Limit > 0 && text.Length > 0 && Count(rest.Insert(SelectionStart, text)) > Limit) text = text[..Before(text, text.Length)];
        int end = SelectionStart + text.Length;
        Text = rest.Insert(SelectionStart, text);
        Caret = Anchor = end;
    }

    public void Move(int caret, bool select)
    {
        Caret = Clamp(caret);
        if (!select) Anchor = Caret;
    }

    /// <summary>
    /// Moves the caret by a character or word. With select, the selection follows it. Otherwise the selection ends, and a step by a character leads to its edge
    /// in that direction.
    /// </summary>
    public void Step(int direction, bool word, bool select)
    {
        if (!select && Caret != Anchor && !word) Move(direction < 0 ? SelectionStart : SelectionEnd, false);
        else Move(Next(direction, word), select);
    }

    /// <summary>Deletes the selection, or a character or word before or after the caret.</summary>
    public void Delete(int direction, bool word)
    {
        if (Caret == Anchor)
        {
            // Thai marks can be deleted one at a time, as they are typed.
            bool mark = direction < 0 && !word && Caret > 1 && LineBreaks.IsThai(Text[Caret - 1]);
            Anchor = mark ? Caret - 1 : Next(direction, word);
        }
        Insert("");
    }

    int Next(int direction, bool word)
    {
        int at = Caret;
        if (!word) return direction < 0 ? Before(Text, at) : After(at);
        if (direction < 0)
        {
            while (at > 0 && IsGap(at - 1)) at--;
            while (at > 0 && !IsGap(at - 1)) at--;
            return at;
        }
        while (at < Text.Length && !IsGap(at)) at++;
        while (at < Text.Length && IsGap(at)) at++;
        return at;
    }

    int After(int at) => at >= Text.Length ? Text.Length : at + StringInfo.GetNextTextElementLength(Text, at);

    static int Before(string text, int at)
    {
        int start = 0;
        for (int next = 0; next < at; next += StringInfo.GetNextTextElementLength(text, next)) start = next;
        return start;
    }

    int Clamp(int at) => Math.Clamp(at, 0, Text.Length);

    bool IsGap(int at) =>
        !char.IsLetterOrDigit(Text[at]) && CharUnicodeInfo.GetUnicodeCategory(
            Text[at]) is not (UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark) && !char.IsSurrogate(Text[at]);

    string Clean(string text) =>
        string.Concat(text.ReplaceLineEndings(" ").Where(letter => !char.IsControl(letter) && (!NumbersOnly || char.IsAsciiDigit(letter))));

    static string Cut(string text, int limit)
    {
        if (limit <= 0) return text;
        int end = 0;
        for (int i = 0; i < limit && end < text.Length; i++) end += StringInfo.GetNextTextElementLength(text, end);
        return text[..end];
    }

    static int Count(string text)
    {
        int count = 0;
        for (int at = 0; at < text.Length; at += StringInfo.GetNextTextElementLength(text, at)) count++;
        return count;
    }
}
