using questextension_meta;

namespace Ardo.Wire;

/// <summary>What somebody wants to be shown before he speaks.</summary>
public static class GestureOrder
{
    /// <summary>The gesture that comes next: a quest names them in their order, for each class its own. Null when it names none.</summary>
    public static int? Next(questextension_data? quest, int character, int shown)
    {
        GesturePattern[] own = [.. (quest?.Gesture_patterns ?? []).Where(pattern => pattern.Character_meta_id == character)];
        return own.Length == 0 ? null : own[Math.Min(shown, own.Length - 1)].Gesture_meta_id;
    }
}
