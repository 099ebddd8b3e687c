namespace Ardo.Ui;

/// <summary>Shortens texts to fit their labels and animates bars and numbers.</summary>
public static partial class KuiUtil
{
    const int ms_StringDotCount = 3;

    static readonly string s_dots = new('.', ms_StringDotCount);

    /// <summary>Shortens a text to this length and adds dots. A text that is only one character longer is shown in full.</summary>
    public static void setDotText(Label label, string text, int length)
    {
        if (length > 0 && text != "") label.Text = text.Length > length + 1 ? text[..length] + s_dots : text;
    }

    /// <summary>Shortens a text that is wider than its label and adds dots.</summary>
    public static void setDotTextLimitPixel(Label label, string text)
    {
        label.OneLine = true;
        int length = text.Length;
        if (label.WidthOf(text) > label.Width)
            do length--;
            while (length > 0 && label.WidthOf(text[..length] + s_dots) + 1 > label.Width);
        label.Text = length < text.Length ? text[..length] + s_dots : text;
    }

    /// <summary>Animates a bar to a value. A value above 1 fills the bar and continues from empty.</summary>
    public static void setProgressAnimation(Bar progressBar, float val, float fTime, EaseType easeType) =>
        Fill(progressBar, val, fTime, easeType, val > 1);

    /// <summary>Animates an experience bar to a value. From 1 on, the bar is filled and continues from empty, since a full bar means the next level.</summary>
    public static void setProgressAnimationEXP(Bar progressBar, float val, float fTime, EaseType easeType) =>
        Fill(progressBar, val, fTime, easeType, val >= 1, experience: true);

    /// <summary>Counts from one number to another.</summary>
    public static void setNumberingAnimation(Label label, int startVal, int endVal, float fTime, EaseType easeType, bool isWon)
    {
        if (startVal == endVal) return;
        Tween.Run(label, 0, 1, fTime, share => Show(startVal + (int)((endVal - (double)startVal) * share)), () => Show(endVal), easeType);

        void Show(int number) => label.Text = isWon ? UiFormat.Number(number) : number.ToString();
    }

    /// <summary>Animates the digits one by one, the last one first. Returns the total time in seconds.</summary>
    public static float setNumberingAnimationStepByStep(Label label, int endVal, float fTime, int cycle, EaseType easeType, bool isWon)
    {
        string digits = Math.Abs((long)endVal).ToString();
        numberingAni(label, digits, digits.Length - 1, fTime, cycle, easeType, isWon);
        return digits.Length * fTime;
    }

    /// <summary>Loads the texts of widgets from a built-in CSV file with a row per key and a column per language.</summary>
    public static void readUITextCSV(string languageCSVfileName)
    {
        if (BuiltInAssets.Load<DataAsset>(languageCSVfileName)?.Text is { } sheet) App.System<WidgetTexts>().Load(CSVReader.SplitCsvGrid(sheet));
        else Debug.LogError("invalid Localization.csv...");
    }

    /// <summary>Animates a digit, then those to the left of it.</summary>
    static void numberingAni(Label label, string digits, int place, float fTime, int cycle, EaseType easeType, bool isWon)
    {
        if (place < 0) return;
        int last = digits[place] - '0';
        Tween.Run(label, 0, last + (cycle * 10), fTime, value => Show((int)value % 10), () =>
        {
            Show(last);
            numberingAni(label, digits, place - 1, fTime, cycle, easeType, isWon);
        }, easeType);

        void Show(int digit)
        {
            string text = digit + digits[(place + 1)..];
            label.Text = isWon ? UiFormat.Number(long.Parse(text)) : text;
        }
    }

    static void Fill(Bar bar, float target, float time, EaseType ease, bool wraps, bool experience = false) =>
        Tween.Run(bar, bar.Value, wraps ? 1 : target, time, value => bar.Value = value, () =>
        {
            if (!wraps) return;
            bar.Value = 0;
            float rest = target - 1;
            if (rest > 0) Fill(bar, rest, time, ease, experience ? rest >= 1 : rest > 1, experience);
        }, ease);
}
