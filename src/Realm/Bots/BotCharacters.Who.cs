namespace Ardo.Realm.Bots;

public sealed partial class BotCharacters
{
    /// <summary>Answers to questions. Bots recognise a question but not its meaning, so each of these fits any question.</summary>
    internal static readonly string[] ToQuestions =
    [
        "Good question. I've put it with the others.", "Ask me again after the soup. I'm wiser then.", "I was just about to ask you that.",
        "Wenna would know. She'd want a copper for it.", "I had an answer this morning. It was for another question.",
    ];

    /// <summary>The bots' profiles. Bots are looked up by name, so existing names must not change.</summary>
    static readonly BotProfile[] s_who =
    [
        new("Pippa", JobType_e.Archer, sex_e.female, 2, "Aims. Sometimes at things.", "I said yes before I had read your name. It's a good name.",
            "I hit the target today. Not mine, but it was a target.", "Perrin says that I walk like a drum. I said thank you.",
            "If you find an arrow by the ford, it has my initials and no excuse."),
        new("Barnaby", JobType_e.Warrior, sex_e.male, 3, "Carries the ladder.", "A friend. I'll tell my sword, it worries about me.",
            "Hale asked for my papers. I have no papers. Now I have one.", "The goose let me pass this morning. I don't trust it.",
            "I carry the ladder when the lamps are lit. Nobody has asked me to."),
        new("Tansy", JobType_e.Sorceress, sex_e.female, 5, "The hat is meant to smoke.", "Good. I put a second cup out yesterday and felt silly.",
            "My hat caught fire, but only the old part.", "I'm reading about frost. It's slow, it keeps freezing.",
            "Old Wyn says the tree liked you. She says that of everybody, and she means it."),
        new("Fergus", JobType_e.Cleric, sex_e.male, 6, "Stand behind me, it's dry.", "Welcome. I have a large shield, there is room behind it.",
            "I stand at the gate at night. The gate says I may stop.", "Lisbet gave me the big ladle to hold. I think it's a promotion.",
            "A Mossling counted me today. I was one."),
        new("Linnet", JobType_e.Assassin, sex_e.female, 8, "Was never here.", "You noticed me. That's a little embarrassing for us both.",
            "I'm behind you. No, further behind. In the meadow.", "I paid Wenna for a rumour and it was about me.",
            "I tidy at night. The square doesn't sweep itself."),
        new("Emmet", JobType_e.Archer, sex_e.male, 9, "Looking at the fen.", "Friends, then. I'll write it down, I forget the nice things.",
            "I'm looking at the fen from here. It's looking back.", "There's soup tonight. There's always soup tonight.",
            "Brindle took me half across and then thought about it."),
        new("Clover", JobType_e.Warrior, sex_e.female, 10, "Two axes, one brother.", "Yes. My brother has eleven friends and I had ten.",
            "I've lent my second axe to somebody. If it's you, keep it, it pulls to the left.", "The frogs applauded me. I had only sat down.",
            "I'm on the trail. The trail is on my boots."),
        new("Pasco", JobType_e.Cleric, sex_e.male, 12, "Good company in the rain.", "I'd be glad. I've been told I'm good company in the rain.",
            "It rains in the fen, and I'm good company.", "Corin sold me a fish that knows the way. It does, it went.",
            "I've filled a lamp that wasn't mine. Don't tell anybody, somebody did it."),
        new("Juno", JobType_e.Sorceress, sex_e.female, 13, "Needs a kettle.", "Accepted, sealed, and slightly singed. That was the seal.",
            "I counted the stars over the fen. Somebody has been at them.", "Do you own a kettle? I'm asking for a spell.",
            "Teasel let me speak after only three bows."),
        new("Rowan", JobType_e.Assassin, sex_e.male, 15, "Two knives, one sandwich.", "Fine. But if anybody asks, we've met by daylight.",
            "Mother Sedge hiccuped at me. I took it personally.", "I've two knives and one sandwich. It works out.",
            "I know a short way to Copperdeep. It's longer, but it's quiet."),
        new("Greta", JobType_e.Warrior, sex_e.female, 16, "Early.", "Gladly. Knock twice, the door is thick and so is the cat.",
            "I'm having my shield mended. Ansel sang to it.", "There's a seat with a view behind the third willow. I've warmed it.",
            "I was early today. Nobody was there to see it."),
        new("Merle", JobType_e.Archer, sex_e.male, 18, "The jackdaw has my button.", "A jackdaw brought your wish. It has kept the button.",
            "Copperdeep is warm. My sandwich is now a dish.", "I shot the bell by mistake. It was right on time.",
            "Hedda said a whole sentence to me. I've had it framed."),
        new("Ottilie", JobType_e.Cleric, sex_e.female, 20, "There's a place for you.", "Of course. I've saved you a place, it was only a matter of who.",
            "I'm mending a lantern. It says that it's mending me.", "Tick asked what my eyebrows are for. I've been thinking ever since.",
            "Drink something. I don't know why, but you'll be glad."),
        new("Wilmot", JobType_e.Sorceress, sex_e.male, 22, "Borrows books. Returns some.", "Delighted. My last friend was a book, and it was borrowed.",
            "I've found out what the blue salt does. It's salty.", "The Founder's hammer keeps better time than my watch.",
            "I could be there in a moment. It's a question of which."),
        new("Nettle", JobType_e.Assassin, sex_e.female, 24, "One of my names.", "All right. You may know my name, it's only one of them.",
            "I took a mask off the line. It was still damp.", "If a kettle crab rattles, go left. The other left.",
            "I'm not hiding. This is just where I stand."),
        new("Bodkin", JobType_e.Warrior, sex_e.male, 27, "Loses light things.", "Yes. I'm large, but I need little looking after.",
            "I held the door for the Founder. He held it longer.", "My boots have seen both ends of Copperdeep. They prefer the middle.",
            "I carry the heavy things. Light ones I lose."),
        new("Saffron", JobType_e.Archer, sex_e.female, 30, "Retired. Mostly.", "Friends. It took me a whole coast to find that out.",
            "From the Great Lantern you can see Lanternhill. It's the one that's lit.", "I've retired from tuskers. They sent a card.",
            "Ask me anything. I'll ask Ilse, and she'll draw it."),
    ];
}
