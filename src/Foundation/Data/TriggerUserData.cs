namespace Ardo.Data;

/// <summary>How often each character may still use the triggers of the zones.</summary>
public sealed class TriggerUserData
{
    public Dictionary<long, Dictionary<int, TriggerInfo>> ListCharacterTrigger = [];

    /// <summary>One trigger's remaining uses.</summary>
    public sealed class TriggerInfo
    {
        public int TriggerID;
        public long RefeatTime;
        public int UseCount;
    }
}
