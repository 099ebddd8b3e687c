using ardo_msg_lobby;

namespace Ardo.Data;

/// <summary>The account's characters in the lobby.</summary>
public sealed class LobbyCharacterData
{
    public List<LobbyCharacterInfo> lobbyChars = [];

    /// <summary>Whether the character gets the rewards for returning players.</summary>
    public bool CheckReturnCharacter(long dbId) => Find(dbId)?.Is_return_character ?? false;

    /// <summary>Whether the level jump event has raised the character's level.</summary>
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
