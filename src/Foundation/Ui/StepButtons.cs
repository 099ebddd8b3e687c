using Ardo.Data;

namespace Ardo.Ui;

/// <summary>The buttons beside a number, for less and for more: at the ends of what can be chosen they are grey, and say so.</summary>
public static class StepButtons
{
    const int LEAST = 22549, MOST = 22550;

    public static void Show(Button less, Button more, long value, long least, long most)
    {
        less.DisabledReason = value > least ? "" : LocalizeText.Translation(LEAST);
        more.DisabledReason = value < most ? "" : LocalizeText.Translation(MOST);
    }
}
