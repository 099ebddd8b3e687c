using Ardo.Data;

namespace Ardo.Ui;

/// <summary>The buttons that decrease and increase a number. At the limits they are disabled and explain why.</summary>
public static class StepButtons
{
    const int LEAST = 22549, MOST = 22550;

    public static void Show(Button less, Button more, long value, long least, long most)
    {
        less.DisabledReason = value > least ? "" : LocalizeText.Translation(LEAST);
        more.DisabledReason = value < most ? "" : LocalizeText.Translation(MOST);
    }
}
