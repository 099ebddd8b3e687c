using questextension_meta;

namespace Ardo.Wire;

/// <summary>The gestures that an NPC expects for a quest.</summary>
public static class GestureOrder
{
    /// <summary>Returns the ID of the next gesture; null if the quest names none. A quest lists its gestures in order, separately for each class.</summary>
    public static int? Next(questextension_data? quest, int character, int shown)
    {
        GesturePattern[] own = [.. (quest?.Gesture_patterns ?? []).Where(pattern => pattern.Character_meta_id == character)];
        return own.Length == 0 ? null : own[Math.Min(shown, own.Length - 1)].Gesture_meta_id;
    }
}
