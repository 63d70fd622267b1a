namespace Studio.Wardrobe;
