using ardo_msg_lobby;

namespace Ardo.Data;

/// <summary>The characters that the lobby shows.</summary>
public sealed class LobbyCharacterData
{
    public List<LobbyCharacterInfo> lobbyChars = [];

    /// <summary>It comes back after a long time.</summary>
    public bool CheckReturnCharacter(long dbId) => Find(dbId)?.Is_return_character ?? false;

    /// <summary>It began at a high level.</summary>
    public bool IsJumpingCharacter(long dbId) => Find(dbId)?.Is_jumping_character ?? false;

    public void SetReturnCharacter(long dbId, bool val) => Find(dbId)?.Is_return_character = val;

    public void SetJumpingCharacter(long dbId, bool val) => Find(dbId)?.Is_jumping_character = val;

    LobbyCharacterInfo? Find(long dbId)
    {
        foreach (LobbyCharacterInfo character in lobbyChars)
            if (character.Db_id == dbId) return character;
        return null;
    }
}
