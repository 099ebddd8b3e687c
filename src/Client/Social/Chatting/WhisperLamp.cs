using Ardo.Data;

namespace Ardo.Social;

/// <summary>Lit while somebody has whispered something that the player hasn't read.</summary>
public sealed class WhisperLamp : Component
{
    public Node m_objNew = null!;

    protected override void Update() => m_objNew.Active = DataManager.Instance.Access<Chat>().isWhisperNewMessage();
}
