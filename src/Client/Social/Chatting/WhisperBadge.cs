using Ardo.Data;

namespace Ardo.Social;

/// <summary>A badge that is shown while there are unread whispers.</summary>
public sealed class WhisperBadge : Component
{
    const float LOOK = 0.3f;

    public Node m_objNew = null!;

    protected override void OnCreated() => Every(LOOK, () => m_objNew.Active = DataManager.Instance.Access<Chat>().isWhisperNewMessage());
}
