namespace Game;

/// <summary>What part of the body something covers. Two things that share a part can't be worn together.</summary>
[Flags]
public enum VimoDressCoverLayer
{
    None = 0,
    Head_Skin = 1, Head_Eyeball = 2, Head_Eyebrow = 4, Head_Eyelash = 8, Head_Hair = 16, Head_Hat = 32, Head_Glasses = 64, Head_Earring = 128,
    Top_Skin = 256, Top_Underwear = 512, Top_Coat = 1024, Top_Necklace = 2048, Top_Bracelet = 4096, Top_Gloves = 8192,
    Bottom_Skin = 16384, Bottom_Underwear = 32768, Bottom_Stocking = 65536, Bottom_Pants = 131072, Bottom_Shoes = 262144,
    Flag = 524288, ArmFlag = 1048576, Head_Mask = 2097152,

    Body = Top_Skin | Bottom_Skin,
    Dress = Top_Coat | Bottom_Pants,
    Spa_Dress = Head_Hair | Head_Hat | Top_Coat | Top_Gloves | Bottom_Pants | Bottom_Shoes,
    Suit = Head_Hat | Bottom_Pants | Bottom_Shoes,
    Summer = Top_Underwear | Top_Coat | Top_Bracelet | Bottom_Stocking | Bottom_Pants,
}
