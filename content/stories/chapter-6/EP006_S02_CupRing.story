scene; set charts; music music_story_brisk

Zuri | I've been meaning to draw in where we've been. Sixty years of ports. Won't be a minute. | work | Zuri + chart
Zuri | That's odd. I can't find my line. It keeps going under this tea ring. | worried
Zuri | It's been there since I came. I marked it “tea”, so that nobody would sail into it. | hold
Zuri | Does it rub off? No, Keeper, I've never… No. It doesn't. It's ink. | worried work
Zuri | It isn't a tea ring. It's our route. | grave | close; music music_story
Fern | Always on the left. I'll tell the beans. They won't make a thing of it. | happy | Zuri, Fern + chart
Zuri | One perfect circle, with the And Mend in the middle. Four minutes off, all the way round. | point | Zuri, Nan + chart
Nan  | I never went near her. | grave hip
Zuri | No. You never went any further away, either. | grave
Nan  | It was handy for the shops. | quiet worried | close
